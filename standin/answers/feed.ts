/*
 * Answers the social feed: workouts as activities, and the reactions to them. Activities are
 * derived from the members' histories on each request, whereas reactions live in world.reactions.
 * reactionsTo is the single way to them: it invents some when an activity is first asked for, and
 * the post and delete handlers then change the very map it returns. Counts, lists and feed entries
 * all read that map, so they agree.
 */
import { endpoints } from '#api/endpoints.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { WorkoutActivityCard } from '#models/activity/workoutHistory.ts';
import { textAt } from '#models/kernel/json.ts';
import { dateTime } from '#models/kernel/kinds.ts';
import { Activity, Reaction, ReactionMetric, ReactionType } from '#models/social/feed.ts';
import type { Member } from '../worlds/members/member.ts';
import { randomFrom } from '../worlds/random.ts';
import type { World } from '../worlds/world.ts';
import { withAchievements } from './achievements.ts';
import { page } from './paging.ts';
import { isApart, membersWithIds, shows, userSeenBy } from './people.ts';
import type { AnswerRow, Call } from './row.ts';
import { answer, done, say } from './row.ts';

/**
 * Limits each member's share before the feed is merged, so following 10 members gives at most 660
 * entries, the member's own included.
 */
const WORKOUTS_EACH = 60;

/** Returns the reactions to an activity by member. Generates some on the first request. */
function reactionsTo({ reactions, members }: World, activityId: string): Map<string, ReactionType> {
  const known = reactions.get(activityId);
  // An empty map counts as known too, so reactions don't come back after the last one is deleted.
  if (known) return known;
  const random = randomFrom(`reactions ${activityId}`);
  // The sample members have not reacted to anything yet.
  const others = [...members.keys()].filter((id) => !id.endsWith('-member'));
  const admirers = random.some(others, random.pick([0, 0, 1, 2, 5, 14]));
  const invented = new Map(admirers.map((id) => [id, random.pick(ReactionType.values)]));
  // Must be stored before it is returned, because callers add and remove reactions in this same
  // map.
  reactions.set(activityId, invented);
  return invented;
}

function metricOf(world: World, viewer: Member, activityId: string): ReactionMetric {
  const reactions = reactionsTo(world, activityId);
  // The map holds one reaction per member, so nobody is counted under two types.
  const count = (type: ReactionType) =>
    [...reactions.values()].filter((one) => one === type).length;
  // The viewer's own reaction is undefined if there is none.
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
 * A workout that was not completed always shows 33 percent, however much of it was done.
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
 * The viewer decides how the profile tile looks and whose reaction is marked; the member is the
 * one who did the workout.
 */
function activityOf(
  world: World,
  viewer: Member,
  member: Member,
  history: WorkoutHistory,
): Activity {
  return Activity.make({
    activityId: history.id,
    userId: member.userInfo.id,
    activityTime: dateTime.write(history.utcTimestamp) as string,
    workoutPreview: cardOf(history),
    socialProfileTile: userSeenBy(viewer, member),
    totalReactions: reactionsTo(world, history.id).size,
    reactionMetrics: metricOf(world, viewer, history.id),
  });
}

/** Returns the latest workouts of these members, newest first. */
function feedOf(call: Call, members: readonly Member[]) {
  // Members always pass the privacy check for their own workouts; others must share their activity
  // with the sender. Each history is cut while it still runs newest first, and only then are all
  // of them merged and sorted, since the members' workouts overlap in time.
  const entries = members
    .filter((one) => one === call.member || shows(one, 'activity', call.member))
    .filter((one) => !isApart(call.member, one))
    .flatMap((one) =>
      withAchievements(one, one.history.slice(0, WORKOUTS_EACH)).map((history) => ({
        one,
        history,
      })),
    )
    .toSorted((a, b) => b.history.utcTimestamp - a.history.utcTimestamp);
  // All entries become activities before the page is cut, so this also generates the reactions of
  // activities on later pages.
  return page(
    call,
    Activity,
    entries.map(({ one, history }) => activityOf(call.world, call.member, one, history)),
  );
}

function listReactions(call: Call) {
  const { world, member, params, query } = call;
  const activityId = params['activityId']!;
  const type = query.get('type');
  const reactions = Array.from(reactionsTo(world, activityId), ([userId, reactionType]) => {
    // The lookup takes a list, so a single id is wrapped and the first result taken. For an id
    // without a member the reaction is still listed, without a profile tile.
    const [user] = membersWithIds(world, [userId]);
    const profileTile = user && userSeenBy(member, user);
    return Reaction.make({ userId, activityId, reactionType, profileTile });
  });
  // Without a type in the query, reactions of all types are returned.
  const asked = reactions.filter(
    ({ reactionType }) => type === null || reactionType === ReactionType.read(type),
  );
  return page(call, Reaction, asked);
}

/**
 * For these endpoints, `userId` in the path is the owner of the activity, and the sender is the
 * member who reacts.
 */
const toOthers = (row: AnswerRow): AnswerRow => ({ ...row, changesOthers: true });

export const feedAnswers = [
  answer(endpoints.activityFeed, 'get', (call) =>
    feedOf(call, [call.owner, ...membersWithIds(call.world, call.owner.followings)]),
  ),
  answer(endpoints.activities, 'get', (call) => feedOf(call, [call.owner])),
  answer(endpoints.reactionMetrics, 'get', ({ world, owner, params }) =>
    say(ReactionMetric, metricOf(world, owner, params['activityId']!)),
  ),
  answer(endpoints.reactions, 'get', listReactions),
  toOthers(
    answer(endpoints.reactions, 'post', ({ world, member, params, body }) => {
      const type = ReactionType.read(textAt(body, 'reactionType'));
      // The key is the sender, so a second reaction replaces the first. On an activity nobody has
      // asked for yet, reactionsTo first invents the others' reactions, and this one joins them.
      reactionsTo(world, params['activityId']!).set(member.userInfo.id, type);
      return done;
    }),
  ),
  toOthers(
    answer(endpoints.reactions, 'delete', ({ world, member, params }) => {
      // Removes only the sender's own reaction, and does nothing if there is none.
      reactionsTo(world, params['activityId']!).delete(member.userInfo.id);
      return done;
    }),
  ),
];
