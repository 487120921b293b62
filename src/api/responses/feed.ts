import type { ApiSuccess } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { list } from '#models/kernel/collections.ts';
import { textAt } from '#models/kernel/json.ts';
import { Activity, Reaction, ReactionMetric, ReactionType } from '#models/social/feed.ts';
import { withReaction } from '#models/social/withReaction.ts';
import { putEntry, putLatest } from '#store/changes/maps.ts';
import { endpoints } from '../endpoints.ts';
import { appendPage, isByCursor, mergePage } from './pages.ts';
import { param, queryText } from './parts.ts';
import { mapped, sparseList } from './readers.ts';
import type { AnswerReducer } from './rows.ts';
import { on, putEach, putUnder, together } from './rows.ts';

const userId = (one: { readonly userId: string }): string => one.userId;
const activityId = (one: Activity): string | undefined => one.activityId;

/** The reaction counts that come with the activities of a feed. */
const reactionCounts = putEach(
  'reactionMetrics',
  (metric) => metric.activityId,
  mapped(sparseList(Activity), (activities) =>
    activities.flatMap(({ reactionMetrics }) => reactionMetrics ?? []),
  ),
);

/** Stores the reactions to an activity, either all or those of one type. */
const reactions: AnswerReducer = (state, answer) => {
  const { request, response } = answer;
  if (response.body === null) return {};
  const activityId = param(request, 'activityId');
  const received = list(Reaction).read(response.body);
  const merge = (known: readonly Reaction[] | undefined) =>
    appendPage(answer, received, known, userId);

  const { allReactions, reactionsByType } = state;
  const type = queryText(answer, 'type');
  if (type === undefined) {
    const all = merge(allReactions?.get(activityId));
    return { allReactions: putLatest(allReactions, activityId, all) };
  }
  const byType = reactionsByType?.get(activityId);
  const ofType = putEntry(byType, type, merge(byType?.get(type)));
  return { reactionsByType: putLatest(reactionsByType, activityId, ofType) };
};

/** Counts the member's reaction before the server's counts arrive. */
function reactionChange(state: AppState, activityId: string, type: ReactionType | undefined) {
  const { reactionMetrics } = state;
  const metric = withReaction(activityId, reactionMetrics?.get(activityId), type);
  return { reactionMetrics: putLatest(reactionMetrics, activityId, metric) };
}

const react: AnswerReducer = (state, { request }) =>
  reactionChange(
    state,
    param(request, 'activityId'),
    ReactionType.read(textAt(request.body, 'reactionType')),
  );

const takeBackReaction: AnswerReducer = (state, { request }) =>
  reactionChange(state, param(request, 'activityId'), undefined);

/**
 * Adds a page of activities. Some requests load only the latest ones, for example for a profile.
 * They must not remove older ones from the feed.
 */
function putPosts(answer: ApiSuccess, known: readonly Activity[] | undefined) {
  const put = isByCursor(answer) ? appendPage : mergePage;
  return put(answer, sparseList(Activity).read(answer.response.body), known, activityId);
}

const friendsFeed: AnswerReducer = ({ activityFeed }, answer) => ({
  activityFeed: putPosts(answer, activityFeed),
});

const feedOf: AnswerReducer = ({ activities }, answer) => {
  const id = param(answer.request, 'userId');
  return { activities: putLatest(activities, id, putPosts(answer, activities?.get(id))) };
};

export const feedRows = [
  on(endpoints.activityFeed, together(friendsFeed, reactionCounts)),
  on(endpoints.activities, together(feedOf, reactionCounts)),
  on(endpoints.reactions, reactions, 'get'),
  on(endpoints.reactions, react, 'post'),
  on(endpoints.reactions, takeBackReaction, 'delete'),
  on(
    endpoints.reactionMetrics,
    putUnder('reactionMetrics', (metric) => metric.activityId, ReactionMetric),
  ),
];
