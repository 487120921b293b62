/*
 * Stores live classes, their members, the member's sign-ups and the number of sign-ups per class.
 * Loading sign-ups replaces or merges the list, while adding or canceling one also adjusts the
 * count in `liveSignUpCommunityStats`, so that list and count change in the same step. The sign-up
 * endpoints also serve planned workouts, which are handed to the functions from `plans.ts`. The
 * rows at the end tie each endpoint, and where needed its method, to a reducer.
 */
import type { ApiSuccess } from '#models/api/messages.ts';
import { list } from '#models/kernel/collections.ts';
import { textAt } from '#models/kernel/json.ts';
import { change } from '#models/kernel/record.ts';
import { LiveWorkout, WorkoutMember, WorkoutSignUp } from '#models/schedule/live.ts';
import { CommunityStats } from '#models/social/communityStats.ts';
import { hasId, mergeAppendingNew, removeWhere } from '#store/changes/lists.ts';
import { setEntryAsLatest, updateEntry } from '#store/changes/maps.ts';
import { endpoints } from '../endpoints.ts';
import { putPage } from './pages.ts';
import { hasQuery, hasQueryFlag, pathParam, queryParam, toInteger } from './parts.ts';
import { newPlan, withoutPlan } from './plans.ts';
import { ifPresent, mapped, sparseList } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { on, putEach, putUnder, replace } from './rows.ts';

const contentId = (stats: CommunityStats): string => stats.contentId;
const idOf = (signUp: WorkoutSignUp): string => signUp.id;

/** Stores the member's sign-ups: all of them, or those that match the query. */
const signUps: ResponseReducer = (state, exchange) => {
  const received = sparseList(WorkoutSignUp).read(exchange.response.body);
  const classId = queryParam(exchange, 'studioLiveSessionId');
  const isOfClass = ({ studioLiveSessionId }: WorkoutSignUp) =>
    classId !== undefined && studioLiveSessionId === classId;
  // Without a query the response is the complete list, so nothing known is kept. With one, known
  // sign-ups stay except those of the requested class, so an empty response for that class removes
  // them. A query without a class, such as one for a date, removes nothing here.
  const known = hasQuery(exchange) ? removeWhere(state.workoutSignUps, isOfClass) : [];
  return { workoutSignUps: mergeAppendingNew(received, known, idOf) };
};

/**
 * True if the request schedules a workout. The same endpoint also handles sign-ups for live
 * classes.
 */
const isForPlanning = (exchange: ApiSuccess): boolean =>
  hasQueryFlag(exchange, 'forWorkoutScheduling');

const signUp: ResponseReducer = (state, exchange) => {
  const { request, response } = exchange;
  if (response.body === null) return {};
  if (isForPlanning(exchange)) return newPlan(state, exchange);
  const added = WorkoutSignUp.read(response.body);
  const workoutSignUps = mergeAppendingNew([added], state.workoutSignUps, idOf);
  const classId = textAt(request.body, 'studioLiveSessionId');
  // Looks at the state from before the merge, since the merged list contains the sign-up in any
  // case. A repeated response with a known id thus updates the list but not the count.
  const isCounted = state.workoutSignUps?.some(hasId(added.id)) ?? false;
  if (classId === undefined || isCounted) return { workoutSignUps };
  // A class without stored stats starts from new ones, and a missing count is taken as 0, so its
  // first sign-up makes the count 1.
  const stats =
    state.liveSignUpCommunityStats?.get(classId) ?? CommunityStats.make({ contentId: classId });
  const oneMore = change(stats, { globalCount: (stats.globalCount ?? 0) + 1 });
  return {
    workoutSignUps,
    liveSignUpCommunityStats: setEntryAsLatest(state.liveSignUpCommunityStats, classId, oneMore),
  };
};

export const cancelSignUp: ResponseReducer = (state, exchange) => {
  const id = pathParam(exchange.request, 'workoutSignupId');
  // The plan is removed in both cases. The sign-up and the count change only if the request wasn't
  // for scheduling.
  const schedule = withoutPlan(state, id);
  if (isForPlanning(exchange)) return schedule;
  const isIt = hasId(id);
  // The request names just the sign-up, so its class has to come from the stored one.
  const classId = state.workoutSignUps?.find(isIt)?.studioLiveSessionId;
  // The count stops at 0: if 0 is stored, `Math.max(-1, 0)` gives 0 again.
  return {
    ...schedule,
    workoutSignUps: removeWhere(state.workoutSignUps, isIt),
    liveSignUpCommunityStats: updateEntry(state.liveSignUpCommunityStats, classId ?? '', (stats) =>
      change(stats, { globalCount: Math.max((stats.globalCount ?? 0) - 1, 0) }),
    ),
  };
};

/** Stores a page of the members in a live class, and their total. */
const classMembers: ResponseReducer = (state, exchange) => {
  const { request, response } = exchange;
  const classId = pathParam(request, 'liveSessionId');
  const page = sparseList(WorkoutMember).read(response.body ?? []);
  // An empty page changes nothing: both the stored members and their total stay.
  if (page.length === 0) return {};
  // Without the header, the page counts as the whole list. A header that isn't a whole number
  // makes `total` undefined; the stored total then stays, while the members are still updated.
  const header = response.headers['pg-total'];
  const total = header === undefined ? page.length : toInteger(header);
  return {
    liveWorkoutsMembers: putPage(state.liveWorkoutsMembers, classId, page, {
      exchange,
      keyOf: ({ userId }) => userId,
    }),
    ...(total !== undefined && {
      liveWorkoutsMembersTotals: setEntryAsLatest(state.liveWorkoutsMembersTotals, classId, total),
    }),
  };
};

/** Reads live classes, and sorts them by time. */
const classes = mapped(sparseList(LiveWorkout), (all) =>
  all.toSorted((one, other) => (one.utcScheduledAt ?? 0) - (other.utcScheduledAt ?? 0)),
);

export const liveRows = [
  on(endpoints.studioLive, replace('liveWorkouts', classes)),
  on(endpoints.workoutSignups, signUps, 'get'),
  on(endpoints.workoutSignups, signUp, 'post'),
  on(endpoints.workoutSignup, cancelSignUp, 'delete'),
  on(endpoints.liveWorkoutSocialZoneSummary, classMembers),
  on(
    endpoints.liveSignupCommunityStats,
    putEach('liveSignUpCommunityStats', contentId, ifPresent(list(CommunityStats))),
  ),
  on(
    endpoints.liveParticipantsCommunityStats,
    putUnder('liveParticipantsCommunityStats', contentId, ifPresent(CommunityStats)),
  ),
];
