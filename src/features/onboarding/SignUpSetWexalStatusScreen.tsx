/*
 * Asks for the wexalStatus and lets the answer choose the next page. ProfileStep saves the answer
 * first and then calls proceed, which logs it, saves a setting and navigates.
 */
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { profileQuestions } from '#features/profile/profileQuestions.tsx';
import { saveSettings } from '#features/profile/saveSeenFlag.ts';
import { onboardingTexts } from '#l10n/onboarding.ts';
import type { WexalStatus } from '#models/account/userInfo.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { ProfileStep } from './parts/ProfileStep.tsx';

function proceed(context: TaskContext, status: WexalStatus): void {
  logAnalyticsEvent('wexalStatusSet', { status });
  // Not awaited, so the next page doesn't wait for the setting.
  void saveSettings({ hasSeenPublicProfilePopUp: false });
  // Only 'purchased' leads to the order step; every other status skips it.
  context.goTo(status === 'purchased' ? 'signUpLinkYourOrder' : 'signUpWelcome', {});
}

export const SignUpSetWexalStatusScreen = () => (
  <ProfileStep
    step="signUpWexalStatus"
    title={onboardingTexts.createAccount}
    question={onboardingTexts.whatsYourWexalStatus}
    profileQuestion={profileQuestions.wexalStatus}
    onSaved={proceed}
    failure={onboardingTexts.failedToUpdateWexalStatus}
  />
);
