import type { Here } from '#design/screen/here.ts';
import { profileQuestions } from '#features/profile/profileQuestions.tsx';
import { saveSettings } from '#features/profile/saveSeen.ts';
import { onboardingTexts } from '#l10n/onboarding.ts';
import type { WexalStatus } from '#models/account/userInfo.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { ProfileStep } from './parts/ProfileStep.tsx';

function goOn(here: Here, status: WexalStatus): void {
  logAnalyticsEvent('wexalStatusSet', { status });
  void saveSettings({ hasSeenPublicProfilePopUp: false });
  here.goTo(status === 'purchased' ? 'signUpLinkYourOrder' : 'signUpWelcome', {});
}

export const SignUpSetWexalStatusScreen = () => (
  <ProfileStep
    step="signUpWexalStatus"
    title={onboardingTexts.createAccount}
    question={onboardingTexts.whatsYourWexalStatus}
    ask={profileQuestions.wexalStatus}
    onSaved={goOn}
    failure={onboardingTexts.failedToUpdateWexalStatus}
  />
);
