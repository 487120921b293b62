/*
 * Asks for the member's level through ProfileStep and opens the workout plan step once it is
 * saved. No default is given, so Continue stays disabled until a level is known or picked.
 */
import { profileQuestions } from '#features/profile/profileQuestions.tsx';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { progressTexts } from '#l10n/progress.ts';
import { ProfileStep } from './parts/ProfileStep.tsx';

export const SignUpSetLevelScreen = () => (
  <ProfileStep
    step="signUpSetLevel"
    title={onboardingTexts.fitnessProfile}
    question={onboardingTexts.setLevelHeader}
    explanation={onboardingTexts.setLevelDescription}
    profileQuestion={profileQuestions.level}
    onSaved={(context) => context.goTo('signUpSetWorkoutPlan', {})}
    failure={progressTexts.levelUpdatedError}
  />
);
