/*
 * Answers requests about finished workouts: lists, full details, muscle use, set activities and
 * measured starting weights. Lists join the member's own workouts with those from other apps. Most
 * endpoints for a single workout go through aboutActivity, which finds it among all members,
 * checks its privacy and only then calls the reply with the history and its member. Everything is
 * derived on request, and no handler here changes the member.
 */
import { endpoints } from '#api/endpoints.ts';
import { WorkoutActivityData } from '#models/activity/workoutActivity.ts';
import { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { baselineWorkoutIds, firstWorkoutIds } from '#models/catalogue/specialWorkouts.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { Calibration } from '#models/progress/movementStatistics.ts';
import { dayOfMoment, wallClock } from '../worlds/days.ts';
import { groupBy } from '../worlds/lists.ts';
import type { Member } from '../worlds/members/member.ts';
import type { World } from '../worlds/world.ts';
import { withAchievements } from './achievements.ts';
import { feedbackOn } from './feedback.ts';
import { sayUtilization } from './muscles.ts';
import { cut } from './paging.ts';
import { shows } from './people.ts';
import { withRecords } from './records.ts';
import type { Answer, Call } from './row.ts';
import { answer, notFound, refused, say, sayAll } from './row.ts';
import type { Found } from './setActivities.ts';
import { setActivitiesOf, withRecordings } from './setActivities.ts';

/** Returns workouts from other apps as history entries, with the ids of their activities. */
export const outsideHistories = ({
  externalActivities,
  userInfo,
}: Member): readonly WorkoutHistory[] =>
  externalActivities.map((activity) => {
    // Needs a begin time that can be parsed, since the sorting and the day filter of the lists
    // rely on it.
    const utcTimestamp = parseDateTime(activity.beginTime!)!;
    // No movementSets are given, so inBrief leaves them undefined and the entry has no sets to
    // show.
    return WorkoutHistory.make({
      id: activity.id!,
      userId: userInfo.id,
      activityType: 'external',
      source: activity.source,
      externalWorkoutType: activity.workoutType,
      workoutId: '',
      isInProgram: false,
      isGuidedWorkout: false,
      utcTimestamp,
      localTimestamp: wallClock(utcTimestamp),
      targetArea: 'other',
      totalDuration: Math.round(activity.totalDuration),
      deviceId: activity.deviceId,
    });
  });

/**
 * Sorting is needed because the outside workouts are appended after the member's own. The result
 * runs newest first, which the cut into pages relies on.
 */
const allHistories = (member: Member): readonly WorkoutHistory[] =>
  [...withAchievements(member, member.history), ...outsideHistories(member)].toSorted(
    (one, other) => other.utcTimestamp - one.utcTimestamp,
  );

/**
 * Finds an activity by its id alone, because the member id in the path can be that of another
 * member.
 */
function findActivity({ members }: World, id: string): Found | undefined {
  // Recorded workouts have ids that need not start with the member's id, hence the second check.
  // Workouts from other apps are not found here, because only member.history is searched.
  for (const member of members.values()) {
    // Generated ids start with the member's id, so other members can be skipped.
    if (!id.startsWith(member.userInfo.id) && !member.recordings.has(id)) continue;
    const history = member.history.find((one) => one.id === id);
    if (history) return { history, member };
  }
  return undefined;
}

/** Creates a handler for endpoints of one activity. `param` is the name of its id in the path. */
export const aboutActivity =
  (param: string, reply: (found: Found, call: Call) => Answer) =>
  (call: Call): Answer => {
    const found = findActivity(call.world, call.params[param]!);
    if (!found) return notFound;
    // Members always see their own workouts; for others the privacy setting of the workout's
    // member decides. An unknown id is answered with notFound before this, and a private one with
    // 403.
    const isShown = found.member === call.member || shows(found.member, 'activity', call.member);
    return isShown ? reply(found, call) : refused('This workout is private', 403);
  };

/** Removes the sets of the movements, which lists don't contain. */
const inBrief = (history: WorkoutHistory): WorkoutHistory => ({
  ...history,
  movementSets: history.movementSets?.map((summary) => ({ ...summary, sets: undefined })),
});

function listHistories(call: Call): Answer {
  // Keeps only the day of a date or timestamp: "2026-01-15T08:00" becomes "2026-01-15". Without
  // the parameter it is undefined, and the filter lets every workout pass.
  const day = call.query.get('date')?.slice(0, 10);
  const all = allHistories(call.owner).filter(
    ({ utcTimestamp }) => day === undefined || dayOfMoment(utcTimestamp) === day,
  );
  // The day filter must come before the cut, or pages would be cut from workouts of other days
  // too. The sets are then removed only from the items of this page.
  const { items, headers } = cut(call, all);
  return { ...sayAll(WorkoutHistory, items.map(inBrief)), headers };
}

/** Returns a workout with all details. Feedback from the camera is only visible to its member. */
function describe({ history, member }: Found, { world, member: viewer }: Call): WorkoutHistory {
  // withAchievements works on lists, so the single workout goes in as a list and comes out as its
  // first item.
  const [rewarded] = withAchievements(member, [history]);
  // The callback is asked for the feedback of each set. For any viewer but the member it gives an
  // empty list, so the workout itself stays visible while the camera's remarks don't.
  const recorded = withRecordings({ history: rewarded!, member }, (set) =>
    viewer === member
      ? feedbackOn(set, world).map(({ repNumber, cue }) => ({ repNumber, feedback: cue.text }))
      : [],
  );
  // Gets the member's whole history, because a record can only be told by comparison with other
  // workouts.
  return withRecords(recorded, member.history);
}

const findsWeights = ({ workoutId }: WorkoutHistory): boolean =>
  firstWorkoutIds.includes(workoutId) || baselineWorkoutIds.includes(workoutId);

/** Returns the starting weights for each hand that were measured in a first or baseline workout. */
function calibrationsOf(history: WorkoutHistory, { catalogue }: World): readonly Calibration[] {
  if (!findsWeights(history)) return [];
  const { utcTimestamp, movementSets = [] } = history;
  // A movement can appear in several summaries. Only the first one of each group is used, so each
  // movement gets at most one calibration.
  const byMovement = groupBy(movementSets, ({ movementId }) => movementId);
  return Array.from(byMovement, ([movementId, [summary]]) => {
    // A group holds at least one summary, but its sets or their weight can be missing. Such a
    // movement yields an empty list, which flat() removes.
    const weight = summary!.sets?.[0]?.weight;
    // A bar is held with both hands, so a weight of 40 gives 20 for each. Other accessories, and
    // movements missing from the catalogue, keep the full weight.
    const hands = catalogue.movement(movementId)?.onMachineInfo?.accessory === 'bar' ? 2 : 1;
    return weight === undefined
      ? []
      : Calibration.make({
          movementId,
          targetBaseWeight: weight / hands,
          targetRepCount: 10,
          updatedAt: wallClock(utcTimestamp),
        });
  }).flat();
}

export const historyAnswers = [
  answer(endpoints.workoutSummaries, 'get', listHistories),
  answer(
    endpoints.workoutSummary,
    'get',
    aboutActivity('id', (found, call) => say(WorkoutHistory, describe(found, call))),
  ),
  answer(endpoints.externalWorkoutSummary, 'get', ({ owner, params }) => {
    // Searches only the owner's outside workouts, which aboutActivity would not find.
    const history = outsideHistories(owner).find(({ id }) => id === params['id']);
    return history ? say(WorkoutHistory, history) : notFound;
  }),
  answer(
    endpoints.workoutSummaryMuscleUtilization,
    'get',
    aboutActivity('id', ({ history }, { world }) => {
      // A movement that occurs in several summaries stays in the list as often as it occurs.
      const movementIds = (history.movementSets ?? []).map(({ movementId }) => movementId);
      return sayUtilization('workoutSummaryId', history.id, movementIds, world.catalogue);
    }),
  ),
  answer(
    endpoints.workoutActivity,
    'get',
    aboutActivity('id', (found) => {
      const workoutSetActivity = setActivitiesOf(found);
      return say(
        WorkoutActivityData,
        WorkoutActivityData.make({ id: found.history.id, workoutSetActivity }),
      );
    }),
  ),
  answer(
    endpoints.workoutCalibrationResult,
    'get',
    aboutActivity('workoutHistoryId', ({ history }, { world }) =>
      sayAll(Calibration, calibrationsOf(history, world)),
    ),
  ),
  answer(endpoints.calibrationResults, 'get', ({ world, owner }) => {
    // The history runs newest first, so this finds the latest workout that measured weights. Older
    // ones are not merged in, and without any the list is empty.
    const last = owner.history.find(findsWeights);
    return sayAll(Calibration, last ? calibrationsOf(last, world) : []);
  }),
];
