import type { AppState } from '#models/AppState.ts';
import { selectFeatureFlag } from '#store/featureFlags.ts';
import { selectCurrentStrengthScores } from '#store/selectors.ts';

/**
 * Nothing is said of a member before their workouts and scores are known: what is only for new ones would
 * show for a moment to all.
 */
export function selectHasNoStrengthScore(state: AppState): boolean {
  if (state.workoutHistories === undefined) return false;
  const scores = selectCurrentStrengthScores(state);
  if (state.workoutHistories.length === 0 || scores?.size === 0) return true;
  return scores?.get('overall')?.score === 0;
}

export const selectHasYearInReviewStats = (state: AppState): boolean =>
  selectFeatureFlag('mobile_year_in_review')(state) &&
  (state.yearInReviewStats?.totalWorkouts ?? 0) > 0;
