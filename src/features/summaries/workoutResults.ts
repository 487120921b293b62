import type { StatsTableRow } from '#design/rows/StatsTable.tsx';
import { isBookmarkable } from '#features/content/isBookmarkable.ts';
import { commonTexts } from '#l10n/common.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import { preferredCalories, workoutHasNoResults } from '#models/activity/historyFigures.ts';
import { isFreeLift, isLiveClass, isProgramWorkout } from '#models/activity/historyValues.ts';
import type { BurnedCalories, WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { AppState } from '#models/AppState.ts';
import { selectFeatureFlag } from '#store/featureFlags.ts';

/** True if the trainer has recorded results. */
export const hasResults = (history: WorkoutHistory): boolean =>
  (history.movementSets ?? []).length > 0 && !workoutHasNoResults(history);

/**
 * Returns the rows with the totals of a workout. For the member's own workouts, the times are left
 * out, because they are shown above.
 */
export function totalsOf(history: WorkoutHistory, isOwn: boolean): readonly StatsTableRow[] {
  const { totalDuration, totalVolume, totalWork = 0, timeUnderTension } = history;
  if (!hasResults(history))
    return [{ label: commonTexts.duration, kind: 'clock', value: totalDuration }];
  const times: readonly StatsTableRow[] = [
    { label: commonTexts.totalDuration, kind: 'clock', value: totalDuration },
    {
      label: summariesTexts.timeUnderTension('sentenceCase'),
      kind: 'clock',
      value: timeUnderTension,
    },
  ];
  return [
    { label: commonTexts.totalVolume, kind: 'volume', value: totalVolume },
    ...(totalWork > 0
      ? [{ label: summariesTexts.totalWork, kind: 'work' as const, value: totalWork }]
      : []),
    ...(isOwn ? [] : times.filter(({ value }) => value !== undefined)),
  ];
}

/** Returns the calories, or undefined if they round to 0. */
export function burnedCalories(history: WorkoutHistory): BurnedCalories | undefined {
  const burned = preferredCalories(history);
  if (!burned || burned.algorithm === 'none') return undefined;
  return Math.round(burned.caloriesBurned) > 0 ? burned : undefined;
}

/** True if the member can save the workout. */
export const selectIsBookmarkable =
  (history: WorkoutHistory) =>
  (state: AppState): boolean => {
    const workout = state.workouts?.get(history.workoutId);
    if (!workout || isFreeLift(history) || history.workoutType === 'dailyLift') return false;
    if (!isBookmarkable(state, workout)) return false;
    if (isLiveClass(history) && !selectFeatureFlag('mobile_live_bookmarks')(state)) return false;
    return (
      !isProgramWorkout(history) || selectFeatureFlag('mobile_program_workouts_bookmarks')(state)
    );
  };

/** True if the workout has a details page that the member may open. */
export const selectHasWorkoutPage =
  (history: WorkoutHistory, isOwn: boolean) =>
  ({ workouts }: AppState): boolean => {
    const workout = workouts?.get(history.workoutId);
    const { activityType = 'internal', workoutType } = history;
    if (!workout || activityType !== 'internal' || workout.publishState === 'archived')
      return false;
    if (isFreeLift(history) || workoutType === 'dailyLift') return false;
    const isPersonal =
      workout.programId === undefined && workoutType === 'custom' && workout.userId !== undefined;
    return !isPersonal || isOwn;
  };
