import { endpoints } from '#api/endpoints.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { isArSupported } from '#host/ar.ts';
import { goTo, openHomeTab, switchHomeTab } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { isFeatureFlagOn } from '#store/featureFlags.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { openExplore } from './explore.ts';

// Where links, notifications and screens lead if that takes more than a route's name.

const SETTLING = 1_000;

/** Scrolls to a part of a tab, once the tab has had the time to draw it. */
const scrollToPart = (id: string, block: ScrollLogicalPosition): void =>
  void setTimeout(() => document.getElementById(id)?.scrollIntoView({ block }), SETTLING);

export function openConnectedAppsInSettings(): void {
  switchHomeTab('settings');
  goTo('connectedApps', {});
}

export function openGoalSettings(): void {
  switchHomeTab('settings');
  goTo('primaryGoal', {});
}

export function openForYouGoals(): void {
  openExplore('forYou');
  scrollToPart('goal-recommendations', 'start');
}

export function openTrainingGoalProgressCard(): void {
  openHomeTab('home');
  scrollToPart('training-goal-progress', 'center');
}

/** There is no progress before the member has set a goal. */
export function openTrainingGoalProgress(): void {
  if (selectFromStore((state) => state.targetScores)?.size) goTo('trainingGoals', {});
  else openHomeTab('home');
}

export function openComputerVisionFlow(): void {
  if (selectFromStore((state) => state.hasAcceptedTermsAndConditionsForCV))
    goTo('computerVision', { showConnectionError: false });
  else goTo('cvConsentPane', {});
}

export function openBodyScan(): void {
  const { bodyMeasurementUploads = [], userSettings } = selectFromStore((state) => state);
  if (bodyMeasurementUploads.length > 0) goTo('bodygramHome', {});
  else
    goTo('bodygramHeightAndWeight', {
      needToOpenInstructions: userSettings?.hasSeenBodygramInstructions !== true,
    });
}

/** Shows the trainer in the member's own room, on phones that can. */
export async function openArExperience(): Promise<void> {
  if (isFeatureFlagOn('mobile_wexal_ar') && (await isArSupported())) goTo('arWexalSettings', {});
}

export function openYearInReview(): void {
  const { yearInReviewStats, userSettings } = selectFromStore((state) => state);
  const userId = selectFromStore(selectSignedInMemberId);
  const hasReview = (yearInReviewStats?.totalWorkouts ?? 0) > 0;
  if (userId === undefined || !hasReview || !isFeatureFlagOn('mobile_year_in_review')) return;
  if (userSettings?.hasSeenYearInReviewPromo !== true)
    void apiPost(endpoints.userSettings, {
      params: { userId },
      body: { hasSeenYearInReviewPromo: true },
    });
  goTo('yearInReview', {});
}
