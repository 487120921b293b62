/*
 * Asks for the workouts per week through ProfileStep, then opens the duration step. If the profile
 * has no number yet, 4 is preselected, so a member who just taps Continue saves 4.
 */
import { profileQuestions } from '#features/profile/profileQuestions.tsx';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { programsTexts } from '#l10n/programs.ts';
import { ProfileStep } from './parts/ProfileStep.tsx';

export const SignUpSetWorkoutPlanScreen = () => (
  <ProfileStep
    step="signUpWorkoutPlan"
    title={onboardingTexts.fitnessProfile}
    question={onboardingTexts.workoutsPerWeekTitle}
    explanation={onboardingTexts.onboardingWorkoutPlanDescription}
    profileQuestion={profileQuestions.workoutsPerWeek}
    defaultValue={4}
    onSaved={(context) => context.goTo('signUpSetWorkoutDuration', {})}
    failure={programsTexts.failedToUpdateWorkoutPlan}
  />
);
