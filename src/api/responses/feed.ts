/*
 * Keeps activity feeds, reactions and reaction counts in step with the server's responses. A feed
 * response passes through two reducers: one stores the activities, the other takes out the
 * reaction counts embedded in them. Reading reactions fills separate lists for all reactions and
 * for single types. Sending or removing a reaction changes only the counts, and leaves those lists
 * alone.
 */
import type { ApiSuccess } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { list } from '#models/kernel/collections.ts';
import { textAt } from '#models/kernel/json.ts';
import { Activity, Reaction, ReactionMetric, ReactionType } from '#models/social/feed.ts';
import { withReaction } from '#models/social/withReaction.ts';
import { setEntry, setEntryAsLatest } from '#store/changes/maps.ts';
import { endpoints } from '../endpoints.ts';
import { appendPage, isByCursor, mergePage } from './pages.ts';
import { pathParam, queryParam } from './parts.ts';
import { mapped, sparseList } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { combineReducers, on, putEach, putUnder } from './rows.ts';

/**
 * The key for pages of reactions, which identifies a reaction by the member who made it.
 */
const userId = (one: { readonly userId: string }): string => one.userId;
/**
 * The key for pages of activities. It can be undefined, because the id is optional in an activity.
 */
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
const reactions: ResponseReducer = (state, exchange) => {
  // A null body returns early, so the reactions that are already stored stay.
  const { request, response } = exchange;
  if (response.body === null) return {};
  // Within this reducer, this id hides the key function of the same name. That is why the pages
  // below use `userId` as their key.
  const activityId = pathParam(request, 'activityId');
  const received = list(Reaction).read(response.body);
  // Shared by both branches, which differ only in the stored list that they pass as `known`. That
  // list is undefined before the first page.
  const merge = (known: readonly Reaction[] | undefined) =>
    appendPage(exchange, received, known, userId);

  const { allReactions, reactionsByType } = state;
  // Without a type in the query, the response covers all reactions and goes to `allReactions`. A
  // typed response never goes there, since it would mix a partial list into the full one.
  const type = queryParam(exchange, 'type');
  if (type === undefined) {
    const all = merge(allReactions?.get(activityId));
    return { allReactions: setEntryAsLatest(allReactions, activityId, all) };
  }
  // This map has two levels, activity and then type. A page for one type is merged with the list
  // of that type, and the new inner map is then stored under the activity.
  const byType = reactionsByType?.get(activityId);
  const ofType = setEntry(byType, type, merge(byType?.get(type)));
  return { reactionsByType: setEntryAsLatest(reactionsByType, activityId, ofType) };
};

/** Counts the member's reaction before the server's counts arrive. */
function reactionChange(state: AppState, activityId: string, type: ReactionType | undefined) {
  // Derives the new counts from the stored ones, which may not exist yet for this activity. An
  // undefined `type` means that the member no longer has a reaction.
  const { reactionMetrics } = state;
  const metric = withReaction(activityId, reactionMetrics?.get(activityId), type);
  return { reactionMetrics: setEntryAsLatest(reactionMetrics, activityId, metric) };
}

/**
 * The type comes from the body of the request, not from the response, as this is what the member
 * chose.
 */
const react: ResponseReducer = (state, { request }) =>
  reactionChange(
    state,
    pathParam(request, 'activityId'),
    ReactionType.read(textAt(request.body, 'reactionType')),
  );

const takeBackReaction: ResponseReducer = (state, { request }) =>
  reactionChange(state, pathParam(request, 'activityId'), undefined);

/**
 * Adds a page of activities. Some requests load only the latest ones, for example for a profile.
 * They must not remove older ones from the feed.
 */
function putPosts(exchange: ApiSuccess, known: readonly Activity[] | undefined) {
  // With a cursor, the page continues the known list and is appended. Otherwise it may be a reload
  // of the latest activities, so it is merged into the list instead.
  const put = isByCursor(exchange) ? appendPage : mergePage;
  return put(exchange, sparseList(Activity).read(exchange.response.body), known, activityId);
}

const friendsFeed: ResponseReducer = ({ activityFeed }, exchange) => ({
  activityFeed: putPosts(exchange, activityFeed),
});

/**
 * Each user has their own list, and a page is merged only with the list of the user in the path.
 */
const feedOf: ResponseReducer = ({ activities }, exchange) => {
  const id = pathParam(exchange.request, 'userId');
  return { activities: setEntryAsLatest(activities, id, putPosts(exchange, activities?.get(id))) };
};

/**
 * The reactions endpoint has three rows, told apart by method. Both feeds need `reactionCounts`
 * beside their own reducer, or the counts in their activities wouldn't reach `reactionMetrics`.
 */
export const feedRows = [
  on(endpoints.activityFeed, combineReducers(friendsFeed, reactionCounts)),
  on(endpoints.activities, combineReducers(feedOf, reactionCounts)),
  on(endpoints.reactions, reactions, 'get'),
  on(endpoints.reactions, react, 'post'),
  on(endpoints.reactions, takeBackReaction, 'delete'),
  on(
    endpoints.reactionMetrics,
    putUnder('reactionMetrics', (metric) => metric.activityId, ReactionMetric),
  ),
];
