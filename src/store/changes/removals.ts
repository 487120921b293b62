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
  const hasActivityId = hasId(activityId);
  const isAboutActivity = (activity: Activity) => activity.activityId === activityId;
  const countsActivity = ({ activityMovementStats }: MovementTotalStatistic) =>
    activityMovementStats.some((statistic) => statistic.workoutActivityId === activityId);
  const withoutActivity = (enrollment: ProgramEnrollment) =>
    enrollment.workoutSummaries.some(hasActivityId)
      ? change(enrollment, {
          workoutSummaries: removeWhere(enrollment.workoutSummaries, hasActivityId),
          workoutCount: oneLess(enrollment.workoutCount),
        })
      : enrollment;
  const memberId = state.secureStorage.userInfo?.id ?? '';
  return {
    activityFeed: removeWhere(state.activityFeed, isAboutActivity),
    activities: updateEntry(state.activities, memberId, (own) => removeWhere(own, isAboutActivity)),
    workoutHistories: removeWhere(state.workoutHistories, hasActivityId),
    totalWorkoutHistories: state.workoutHistories?.some(hasActivityId)
      ? oneLess(state.totalWorkoutHistories)
      : state.totalWorkoutHistories,
    movementStrengthStatistics: deleteEntries(state.movementStrengthStatistics, countsActivity),
    movementPowerStatistics: deleteEntries(state.movementPowerStatistics, countsActivity),
    movementVolumeStatistics: deleteEntries(state.movementVolumeStatistics, countsActivity),
    movementWorkStatistics: deleteEntries(state.movementWorkStatistics, countsActivity),
    movementWorkoutsHistories: deleteEntries(state.movementWorkoutsHistories, (histories) =>
      histories.some(hasActivityId),
    ),
    programEnrollments: updateEntries(state.programEnrollments, withoutActivity),
  };
}

export const markStravaDisconnected = (): Partial<AppState> => ({
  strava: Strava.make({ isConnected: false }),
});
