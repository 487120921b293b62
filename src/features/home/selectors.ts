import type { AppState } from '#models/AppState.ts';
import { selectFeatureFlag } from '#store/featureFlags.ts';
import { selectCurrentStrengthScores, selectRecentAchievementsSince } from '#store/selectors.ts';

/**
 * True if the member has no strength score yet. False while the workouts and scores are loading:
 * otherwise content for new members would flash for everyone.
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
 * True if all data has loaded that determines the rows of the home page. On the first visit, the
 * rows wait for this, so that they don't move later.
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
