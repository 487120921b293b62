import { endpoints } from '#api/endpoints.ts';
import { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import { WorkoutActivityData } from '#models/activity/workoutActivity.ts';
import { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { Calibration } from '#models/progress/movementStatistics.ts';
import { dayOfMoment, wallClock } from '../worlds/days.ts';
import type { Member } from '../worlds/members/member.ts';
import type { World } from '../worlds/world.ts';
import { withAchievements } from './achievements.ts';
import { sayUtilization } from './muscles.ts';
import { page } from './paging.ts';
import type { Answer, Call } from './row.ts';
import { answer, notFound, say, sayAll } from './row.ts';

/** Workouts from other apps stand in the history too, under the id of their activity. */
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
      name: activity.workoutType,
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

const allHistories = (member: Member): readonly WorkoutHistory[] =>
  [...withAchievements(member, member.history), ...outsideHistories(member)].toSorted(
    (one, other) => other.utcTimestamp - one.utcTimestamp,
  );

export interface Found {
  readonly history: WorkoutHistory;
  readonly member: Member;
}

/** Activities are asked for under any member's id: their own id decides. */
export function findActivity({ members }: World, id: string): Found | undefined {
  for (const member of members.values()) {
    // An invented id begins with its member's: nobody else's history need be looked through.
    if (!id.startsWith(member.userInfo.id) && !member.recordings.has(id)) continue;
    const history = member.history.find((one) => one.id === id);
    if (history) return { history, member };
  }
  return undefined;
}

/** Answers about one activity, which the path names by this parameter. */
export const aboutActivity =
  (param: string, reply: (found: Found, call: Call) => Answer) =>
  (call: Call): Answer => {
    const found = findActivity(call.world, call.params[param]!);
    return found ? reply(found, call) : notFound;
  };

function listHistories(call: Call): Answer {
  const date = call.query.get('date');
  const all = allHistories(call.owner);
  if (date === null) return page(call, WorkoutHistory, all);
  return page(
    call,
    WorkoutHistory,
    all.filter(({ utcTimestamp }) => dayOfMoment(utcTimestamp) === date.slice(0, 10)),
  );
}

/** The sets of a workout one by one, as a player records them. */
export function setActivitiesOf({ id, workoutId, movementSets = [] }: WorkoutHistory) {
  return movementSets.flatMap(({ movementId, blockNumber = 1, sets = [] }, movementAt) =>
    sets.map((set, at) =>
      WorkoutSetActivity.make({
        id: `${id}-${movementAt + 1}-${at + 1}`,
        workoutActivityId: id,
        workoutId,
        movementId,
        blockNumber,
        blockStart: at === 0,
        prescribedReps: set.repGoal,
        prescribedDuration: set.durationGoal,
        repetition: at + 1,
        repetitionTotal: sets.length,
        setGroup: movementAt + 1,
        burnout: false,
        spotter: false,
        eccentric: false,
        chains: false,
        skipDemo: true,
        skipSetup: true,
        finalSet: false,
        calibration: false,
        practice: false,
        beginTime: set.beginTime!,
        endTime: set.endTime!,
        duration: set.duration ?? 0,
        isUploaded: true,
      }),
    ),
  );
}

/** The starting weights that a first workout has found. */
const calibrationsOf = ({ utcTimestamp, movementSets = [] }: WorkoutHistory) =>
  movementSets.flatMap(({ movementId, sets = [] }) =>
    sets[0]?.weight === undefined
      ? []
      : Calibration.make({
          movementId,
          targetBaseWeight: sets[0].weight,
          targetRepCount: 10,
          updatedAt: wallClock(utcTimestamp),
        }),
  );

export const historyAnswers = [
  answer(endpoints.workoutSummaries, 'get', listHistories),
  answer(
    endpoints.workoutSummary,
    'get',
    aboutActivity('id', ({ history, member }) =>
      say(WorkoutHistory, withAchievements(member, [history])[0]!),
    ),
  ),
  answer(endpoints.externalWorkoutSummary, 'get', ({ owner, params }) => {
    const history = outsideHistories(owner).find(({ id }) => id === params['id']);
    return history ? say(WorkoutHistory, history) : notFound;
  }),
  answer(
    endpoints.workoutSummaryMuscleUtilization,
    'get',
    aboutActivity('id', ({ history }, { world }) => {
      const movementIds = (history.movementSets ?? []).map(({ movementId }) => movementId);
      return sayUtilization('workoutSummaryId', history.id, movementIds, world.catalogue);
    }),
  ),
  answer(
    endpoints.workoutActivity,
    'get',
    aboutActivity('id', ({ history, member }) => {
      const recorded = member.recordings.get(history.id)?.sets;
      const workoutSetActivity = recorded ?? setActivitiesOf(history);
      return say(
        WorkoutActivityData,
        WorkoutActivityData.make({ id: history.id, workoutSetActivity }),
      );
    }),
  ),
  answer(
    endpoints.workoutCalibrationResult,
    'get',
    aboutActivity('workoutHistoryId', ({ history }) =>
      sayAll(Calibration, calibrationsOf(history)),
    ),
  ),
  answer(endpoints.calibrationResults, 'get', ({ owner }) =>
    sayAll(Calibration, owner.history.slice(-1).flatMap(calibrationsOf)),
  ),
];
