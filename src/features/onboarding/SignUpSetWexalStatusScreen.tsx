import { endpoints } from '#api/endpoints.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { profileQuestions } from '#features/profile/profileQuestions.tsx';
import { onboardingTexts } from '#l10n/onboarding.ts';
import type { WexalStatus } from '#models/account/userInfo.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { ProfileStep } from './parts/ProfileStep.tsx';

function goOn(status: WexalStatus): void {
  logAnalyticsEvent('wexalStatusSet', { status });
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  void apiPost(endpoints.userSettings, {
    params: { userId },
    body: { hasSeenPublicProfilePopUp: false },
  });
  if (status === 'purchased') goTo('signUpLinkYourOrder', {});
  else goTo('signUpWelcome', {});
}

export const SignUpSetWexalStatusScreen = () => (
  <ProfileStep
    step="signUpWexalStatus"
    title={onboardingTexts.createAccount}
    question={onboardingTexts.whatsYourWexalStatus}
    ask={profileQuestions.wexalStatus}
    onSaved={goOn}
    onRefused={() => showAppSnackBar(onboardingTexts.failedToUpdateWexalStatus)}
  />
);
