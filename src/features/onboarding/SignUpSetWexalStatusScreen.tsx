import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { profileQuestions } from '#features/profile/profileQuestions.tsx';
import { saveSettings } from '#features/profile/saveSeen.ts';
import { onboardingTexts } from '#l10n/onboarding.ts';
import type { WexalStatus } from '#models/account/userInfo.ts';
import { goTo } from '#navigation/navigator.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { ProfileStep } from './parts/ProfileStep.tsx';

function goOn(status: WexalStatus): void {
  logAnalyticsEvent('wexalStatusSet', { status });
  void saveSettings({ hasSeenPublicProfilePopUp: false });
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
