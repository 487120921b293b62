/*
 * Serves the workouts of members as lists, details, set activities, muscle utilization and
 * starting weights. Lists and the latest calibration go by the owner in the request, while
 * endpoints of one activity search all members by its id. `aboutActivity` does that search and
 * checks the privacy setting before it passes the history and its member to the reply. Workouts
 * from other apps aren't in `member.history`, so they are converted on each read.
 */
import { endpoints } from '#api/endpoints.ts';
import { WorkoutActivityData } from '#models/activity/workoutActivity.ts';
import { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { baselineWorkoutIds, firstWorkoutIds } from '#models/catalogue/specialWorkouts.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { Calibration } from '#models/progress/movementStatistics.ts';
import type { MockDatabase } from '../data/database.ts';
import { wallClock } from '../data/days.ts';
import { groupBy } from '../data/lists.ts';
import type { Member } from '../data/members/member.ts';
import { withAchievements } from './achievements.ts';
import { feedbackOn } from './feedback.ts';
import type { MockRequest, MockResponse } from './handler.ts';
import { errorResponse, handler, jsonListResponse, jsonResponse, notFound } from './handler.ts';
import { utilizationResponse } from './muscles.ts';
import { paginate } from './paging.ts';
import { shows } from './people.ts';
import { withRecords } from './records.ts';
import type { Found } from './setActivities.ts';
import { setActivitiesOf, withRecordings } from './setActivities.ts';

/** Returns workouts from other apps as history entries, with the ids of their activities. */
export const outsideHistories = ({
  externalActivities,
  userInfo,
}: Member): readonly WorkoutHistory[] =>
  externalActivities.map((activity) => {
    const utcTimestamp = parseDateTime(activity.beginTime!)!;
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
 * The two sources are simply joined, so they must be sorted before paging, newest first.
 * `toSorted` returns a new array and leaves its input as it is.
 */
const allHistories = (member: Member): readonly WorkoutHistory[] =>
  [...withAchievements(member, member.history), ...outsideHistories(member)].toSorted(
    (one, other) => other.utcTimestamp - one.utcTimestamp,
  );

/**
 * Finds an activity by its id alone, because the member id in the path can be that of another
 * member.
 */
function findActivity({ members }: MockDatabase, id: string): Found | undefined {
  // The prefix is only a shortcut. Recorded workouts are looked up in `recordings` as well, so
  // they are found even if their id doesn't start with the member's id. A member who passes this
  // test but lacks the workout doesn't end the search.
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
  (param: string, reply: (found: Found, request: MockRequest) => MockResponse) =>
  (request: MockRequest): MockResponse => {
    const found = findActivity(request.db, request.params[param]!);
    if (!found) return notFound;
    // Members see their own workouts whatever their settings are. The comparison is by identity,
    // so it needs both sides to be the same object from the database.
    const isShown =
      found.member === request.member || shows(found.member, 'activity', request.member);
    return isShown ? reply(found, request) : errorResponse('This workout is private', 403);
  };

/** Removes the sets of the movements, which lists don't contain. */
const inBrief = (history: WorkoutHistory): WorkoutHistory => ({
  ...history,
  movementSets: history.movementSets?.map((summary) => ({ ...summary, sets: undefined })),
});

function listHistories(request: MockRequest): MockResponse {
  // The date can carry a time, of which nothing is used: "2024-05-01T10:00" becomes "2024-05-01".
  // Without the parameter, all days match.
  const day = request.query.get('date')?.slice(0, 10);
  const all = allHistories(request.owner).filter(
    ({ utcTimestamp }) => day === undefined || dayOf(utcTimestamp) === day,
  );
  // Paging comes after the filter, so pages divide only the workouts of the requested day. The
  // sets are removed last, and only from the items of this page.
  const { items, headers } = paginate(request, all);
  return { ...jsonListResponse(WorkoutHistory, items.map(inBrief)), headers };
}

/** Returns a workout with all details. Feedback from the camera is only visible to its member. */
function describe({ history, member }: Found, { db, member: viewer }: MockRequest): WorkoutHistory {
  // `withAchievements` works on lists, so the history goes in as a list of one and comes out as
  // its first item. Each later step adds to the result of the one before, and records are judged
  // against the whole history of the member.
  const [rewarded] = withAchievements(member, [history]);
  const recorded = withRecordings({ history: rewarded!, member }, (set) =>
    viewer === member
      ? feedbackOn(set, db).map(({ repNumber, cue }) => ({ repNumber, feedback: cue.text }))
      : [],
  );
  return withRecords(recorded, member.history);
}

const findsWeights = ({ workoutId }: WorkoutHistory): boolean =>
  firstWorkoutIds.includes(workoutId) || baselineWorkoutIds.includes(workoutId);

/** Returns the starting weights for each hand that were measured in a first or baseline workout. */
function calibrationsOf(
  history: WorkoutHistory,
  { catalogue }: MockDatabase,
): readonly Calibration[] {
  // Other workouts give an empty list, so the endpoint of one activity still succeeds for them.
  if (!findsWeights(history)) return [];
  const { utcTimestamp, movementSets = [] } = history;
  const byMovement = groupBy(movementSets, ({ movementId }) => movementId);
  // Only the first summary of each movement and its first set count. A bar is held with both
  // hands, so 60 on a bar becomes 30 for each hand, while 60 with another accessory stays 60.
  // Movements without a weight return an empty array, which `flat` removes, but a weight of 0 is
  // kept.
  return Array.from(byMovement, ([movementId, [summary]]) => {
    const weight = summary!.sets?.[0]?.weight;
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

export const historyHandlers = [
  handler(endpoints.workoutSummaries, 'get', listHistories),
  handler(
    endpoints.workoutSummary,
    'get',
    aboutActivity('id', (found, request) => jsonResponse(WorkoutHistory, describe(found, request))),
  ),
  handler(endpoints.externalWorkoutSummary, 'get', ({ owner, params }) => {
    // `aboutActivity` can't serve these ids, because it searches only `member.history`. This
    // lookup covers just the owner's activities.
    const history = outsideHistories(owner).find(({ id }) => id === params['id']);
    return history ? jsonResponse(WorkoutHistory, history) : notFound;
  }),
  handler(
    endpoints.workoutSummaryMuscleUtilization,
    'get',
    aboutActivity('id', ({ history }, { db }) => {
      // A movement with several summaries appears several times in this list, and a history
      // without movements gives an empty one.
      const movementIds = (history.movementSets ?? []).map(({ movementId }) => movementId);
      return utilizationResponse('workoutSummaryId', history.id, movementIds, db.catalogue);
    }),
  ),
  handler(
    endpoints.workoutActivity,
    'get',
    aboutActivity('id', (found) => {
      const workoutSetActivity = setActivitiesOf(found);
      return jsonResponse(
        WorkoutActivityData,
        WorkoutActivityData.make({ id: found.history.id, workoutSetActivity }),
      );
    }),
  ),
  handler(
    endpoints.workoutCalibrationResult,
    'get',
    aboutActivity('workoutHistoryId', ({ history }, { db }) =>
      jsonListResponse(Calibration, calibrationsOf(history, db)),
    ),
  ),
  handler(endpoints.calibrationResults, 'get', ({ db, owner }) => {
    // Takes the first match, which is the latest such workout only while `owner.history` is
    // ordered from newest to oldest. A member without one gets an empty list instead of an error.
    const last = owner.history.find(findsWeights);
    return jsonListResponse(Calibration, last ? calibrationsOf(last, db) : []);
  }),
];
