import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { isFeatureFlagOn } from '#store/featureFlags.ts';

/** Opens the review if there is one. */
export function openYearInReview(): void {
  const workouts = selectFromStore((state) => state.yearInReviewStats?.totalWorkouts) ?? 0;
  if (workouts > 0 && isFeatureFlagOn('mobile_year_in_review')) goTo('yearInReview', {});
}
