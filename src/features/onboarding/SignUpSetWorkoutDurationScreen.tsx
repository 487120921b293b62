/*
 * Asks for the workout duration through ProfileStep, then opens the page for the wexalStatus. The
 * progress bar knows this step as signUpDuration, while the page before it navigates to
 * signUpSetWorkoutDuration.
 */
import { profileQuestions } from '#features/profile/profileQuestions.tsx';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { ProfileStep } from './parts/ProfileStep.tsx';

export const SignUpSetWorkoutDurationScreen = () => (
  <ProfileStep
    step="signUpDuration"
    title={onboardingTexts.fitnessProfile}
    question={onboardingTexts.setDurationTitle}
    explanation={onboardingTexts.onboardingDurationDescription}
    profileQuestion={profileQuestions.workoutDuration}
    onSaved={(context) => context.goTo('signUpSetWexalStatus', {})}
    failure={onboardingTexts.failedToUpdateWorkoutDuration}
  />
);
