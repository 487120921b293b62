import { Strava } from '#models/account/settings.ts';
import type { AppState } from '#models/AppState.ts';
import type { ProgramEnrollment } from '#models/catalogue/program.ts';
import { change } from '#models/kernel/record.ts';
import type { MovementTotalStatistic } from '#models/progress/movementStatistics.ts';
import type { Activity } from '#models/social/feed.ts';
import { hasId, removeWhere } from './lists.ts';
import { deleteEntries, updateEntries, updateEntry } from './maps.ts';

const oneLess = (count = 0): number => Math.max(count - 1, 0);

/**
 * Removes a deleted workout from all lists, and drops the statistics that include it, so that they
 * load again.
 */
export function forgetWorkoutActivity(state: AppState, activityId: string): Partial<AppState> {
  const isIt = hasId(activityId);
  const tellsOfIt = (activity: Activity) => activity.activityId === activityId;
  const countsIt = ({ activityMovementStats }: MovementTotalStatistic) =>
    activityMovementStats.some((one) => one.workoutActivityId === activityId);
  const withoutIt = (enrollment: ProgramEnrollment) =>
    enrollment.workoutSummaries.some(isIt)
      ? change(enrollment, {
          workoutSummaries: removeWhere(enrollment.workoutSummaries, isIt),
          workoutCount: oneLess(enrollment.workoutCount),
        })
      : enrollment;
  const memberId = state.secureStorage.userInfo?.id ?? '';
  return {
    activityFeed: removeWhere(state.activityFeed, tellsOfIt),
    activities: updateEntry(state.activities, memberId, (own) => removeWhere(own, tellsOfIt)),
    workoutHistories: removeWhere(state.workoutHistories, isIt),
    totalWorkoutHistories: state.workoutHistories?.some(isIt)
      ? oneLess(state.totalWorkoutHistories)
      : state.totalWorkoutHistories,
    movementStrengthStatistics: deleteEntries(state.movementStrengthStatistics, countsIt),
    movementPowerStatistics: deleteEntries(state.movementPowerStatistics, countsIt),
    movementVolumeStatistics: deleteEntries(state.movementVolumeStatistics, countsIt),
    movementWorkStatistics: deleteEntries(state.movementWorkStatistics, countsIt),
    movementWorkoutsHistories: deleteEntries(state.movementWorkoutsHistories, (histories) =>
      histories.some(isIt),
    ),
    programEnrollments: updateEntries(state.programEnrollments, withoutIt),
  };
}

export const markStravaDisconnected = (): Partial<AppState> => ({
  strava: Strava.make({ isConnected: false }),
});
