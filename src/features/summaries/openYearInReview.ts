/*
 * Takes the signed-in member to the year-in-review page, provided that their stats hold at least
 * one workout and the feature flag is on. Otherwise nothing happens.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { isFeatureFlagOn } from '#store/featureFlags.ts';
import { selectSignedInMemberId } from '#store/member.ts';

/** Opens the review if there is one. */
export function openYearInReview(): void {
  const { yearInReviewStats, userSettings } = selectFromStore((state) => state);
  const userId = selectFromStore(selectSignedInMemberId);
  const hasReview = (yearInReviewStats?.totalWorkouts ?? 0) > 0;
  if (userId === undefined || !hasReview || !isFeatureFlagOn('mobile_year_in_review')) return;
  // Settings that aren't loaded count as not seen. The request isn't awaited, so the page opens
  // without waiting for the server.
  if (userSettings?.hasSeenYearInReviewPromo !== true)
    void apiPost(endpoints.userSettings, {
      params: { userId },
      body: { hasSeenYearInReviewPromo: true },
    });
  goTo('yearInReview', {});
}
