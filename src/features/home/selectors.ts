import type { AppState } from '#models/AppState.ts';
import { selectFeatureFlag } from '#store/featureFlags.ts';
import { selectCurrentStrengthScores, selectRecentAchievementsSince } from '#store/selectors.ts';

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

/**
 * Whether all is known that decides which rows there are. At the first visit they wait for it, so that none
 * pushes another one away; later they are there at once.
 */
export function selectIsHomeDecided(state: AppState): boolean {
  const { workoutHistories, wexal101InfoVidTiles, monthlyStatistics, userAchievements } = state;
  const isWithoutNews = selectRecentAchievementsSince(state) === undefined;
  const isReviewKnown =
    !selectFeatureFlag('mobile_year_in_review')(state) || state.yearInReviewStats !== undefined;
  return (
    [workoutHistories, wexal101InfoVidTiles, monthlyStatistics, userAchievements].every(Boolean) &&
    selectCurrentStrengthScores(state) !== undefined &&
    (isWithoutNews || state.recentAchievements !== undefined) &&
    isReviewKnown
  );
}
