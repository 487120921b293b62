/*
 * Derives the activity feed from workout histories and keeps the reactions to it. Activities are
 * not stored: each history entry becomes one, and its id serves as the activity id. Reactions are
 * shared state in the database, with one map per activity from member id to reaction. Reads and
 * writes both go through `reactionsTo`, which creates the map on first use, and the handlers
 * change that map in place.
 */
import { endpoints } from '#api/endpoints.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { WorkoutActivityCard } from '#models/activity/workoutHistory.ts';
import { dateTime } from '#models/kernel/codecs.ts';
import { textAt } from '#models/kernel/json.ts';
import { Activity, Reaction, ReactionMetric, ReactionType } from '#models/social/feed.ts';
import type { MockDatabase } from '../data/database.ts';
import type { Member } from '../data/members/member.ts';
import { randomFrom } from '../data/random.ts';
import { withAchievements } from './achievements.ts';
import type { MockHandler, MockRequest } from './handler.ts';
import { handler, jsonResponse, noContent } from './handler.ts';
import { page } from './paging.ts';
import { isBlockedBetween, membersWithIds, shows, userSeenBy } from './people.ts';

/**
 * Applies to each member, not to the whole feed: an owner who follows two members can get up to
 * 180 entries before paging.
 */
const WORKOUTS_EACH = 60;

/** Returns the reactions to an activity by member. Generates some on the first request. */
function reactionsTo(
  { reactions, members }: MockDatabase,
  activityId: string,
): Map<string, ReactionType> {
  const known = reactions.get(activityId);
  // This is the stored map itself, not a copy. The handlers that add or delete a reaction depend
  // on that.
  if (known) return known;
  // The activity id is part of the seed, so the generated reactions don't depend on which activity
  // is requested first.
  const random = randomFrom(`reactions ${activityId}`);
  // The sample members have not reacted to anything yet.
  const others = [...members.keys()].filter((id) => !id.endsWith('-member'));
  // Two of the six choices are zero, so some activities start without reactions.
  const admirers = random.some(others, random.pick([0, 0, 1, 2, 5, 14]));
  const invented = new Map(admirers.map((id) => [id, random.pick(ReactionType.values)]));
  // An empty map is stored too. It counts as known on the next request, so no reactions appear
  // later out of nowhere.
  reactions.set(activityId, invented);
  return invented;
}

/**
 * The counts are the same for everyone. Only `userReaction` depends on the viewer, and it is
 * undefined if the viewer has not reacted.
 */
function metricOf(db: MockDatabase, viewer: Member, activityId: string): ReactionMetric {
  const reactions = reactionsTo(db, activityId);
  const count = (type: ReactionType) =>
    [...reactions.values()].filter((one) => one === type).length;
  return ReactionMetric.make({
    activityId,
    muscleCount: count('muscle'),
    clapCount: count('clap'),
    heartCount: count('heart'),
    fireCount: count('fire'),
    exclamationCount: count('exclamation'),
    userReaction: reactions.get(viewer.userInfo.id),
  });
}

/**
 * `percentCompleted` is not measured: it is 100 for a completed workout and 33 for any other.
 */
const cardOf = (history: WorkoutHistory): WorkoutActivityCard =>
  WorkoutActivityCard.make({
    id: history.id,
    workoutTitle: history.name,
    workoutId: history.workoutId,
    programName: history.programName,
    coachName: history.coachName,
    level: history.level,
    targetArea: history.targetArea,
    isActiveRecovery: history.targetArea === 'activeRecovery',
    assetId: history.assetId,
    workoutNumber: history.workoutNumber,
    beginTime: history.utcTimestamp,
    totalDuration: history.totalDuration,
    totalVolume: history.totalVolume,
    totalWork: history.totalWork,
    percentCompleted: history.completed ? 100 : 33,
    achievements: history.achievements,
    activityType: history.activityType,
    workoutType: history.workoutType,
  });

/**
 * `member` did the workout and `viewer` looks at it. Swapping them would show the wrong profile
 * and the wrong own reaction.
 */
function activityOf(
  db: MockDatabase,
  viewer: Member,
  member: Member,
  history: WorkoutHistory,
): Activity {
  // The size of the map is the number of members who reacted, because each member id can occur
  // only once as a key.
  return Activity.make({
    activityId: history.id,
    userId: member.userInfo.id,
    activityTime: dateTime.write(history.utcTimestamp) as string,
    workoutPreview: cardOf(history),
    socialProfileTile: userSeenBy(viewer, member),
    totalReactions: reactionsTo(db, history.id).size,
    reactionMetrics: metricOf(db, viewer, history.id),
  });
}

/** Returns the latest workouts of these members, newest first. */
function feedOf(request: MockRequest, members: readonly Member[]) {
  // The sender's own workouts skip the check of what a member shows. Each history is cut from its
  // start, which gives the latest workouts only because histories are newest first. Entries keep
  // their member, since sorting mixes the workouts of all members.
  const entries = members
    .filter((one) => one === request.member || shows(one, 'activity', request.member))
    .filter((one) => !isBlockedBetween(request.member, one))
    .flatMap((one) =>
      withAchievements(one, one.history.slice(0, WORKOUTS_EACH)).map((history) => ({
        one,
        history,
      })),
    )
    .toSorted((a, b) => b.history.utcTimestamp - a.history.utcTimestamp);
  return page(
    request,
    Activity,
    entries.map(({ one, history }) => activityOf(request.db, request.member, one, history)),
  );
}

function listReactions(request: MockRequest) {
  const { db, member, params, query } = request;
  const activityId = params['activityId']!;
  const type = query.get('type');
  // The order is that of insertion, so new reactions follow the generated ones, and a changed
  // reaction keeps its place. If no member is found for an id, the reaction is still listed,
  // without a profile.
  const reactions = Array.from(reactionsTo(db, activityId), ([userId, reactionType]) => {
    const [user] = membersWithIds(db, [userId]);
    const profileTile = user && userSeenBy(member, user);
    return Reaction.make({ userId, activityId, reactionType, profileTile });
  });
  // Without a type in the query, all reactions stay in the list.
  const asked = reactions.filter(
    ({ reactionType }) => type === null || reactionType === ReactionType.read(type),
  );
  return page(request, Reaction, asked);
}

/**
 * For these endpoints, `userId` in the path is the owner of the activity, and the sender is the
 * member who reacts.
 */
const toOthers = (one: MockHandler): MockHandler => ({ ...one, changesOthers: true });

export const feedHandlers = [
  handler(endpoints.activityFeed, 'get', (request) =>
    feedOf(request, [request.owner, ...membersWithIds(request.db, request.owner.followings)]),
  ),
  handler(endpoints.activities, 'get', (request) => feedOf(request, [request.owner])),
  handler(endpoints.reactionMetrics, 'get', ({ db, owner, params }) =>
    jsonResponse(ReactionMetric, metricOf(db, owner, params['activityId']!)),
  ),
  handler(endpoints.reactions, 'get', listReactions),
  toOthers(
    handler(endpoints.reactions, 'post', ({ db, member, params, body }) => {
      const type = ReactionType.read(textAt(body, 'reactionType'));
      // Replaces an earlier reaction of the sender. On an activity that nobody has opened yet, the
      // generated reactions are created first and this one joins them.
      reactionsTo(db, params['activityId']!).set(member.userInfo.id, type);
      return noContent;
    }),
  ),
  toOthers(
    handler(endpoints.reactions, 'delete', ({ db, member, params }) => {
      // Does nothing if the sender has not reacted, and the response is the same.
      reactionsTo(db, params['activityId']!).delete(member.userInfo.id);
      return noContent;
    }),
  ),
];
