import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { profileQuestions } from '#features/profile/profileQuestions.tsx';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { goTo } from '#navigation/navigator.ts';
import { ProfileStep } from './parts/ProfileStep.tsx';

export const SignUpSetWorkoutDurationScreen = () => (
  <ProfileStep
    step="signUpDuration"
    title={onboardingTexts.fitnessProfile}
    question={onboardingTexts.setDurationTitle}
    explanation={onboardingTexts.onboardingDurationDescription}
    ask={profileQuestions.workoutDuration}
    onSaved={() => goTo('signUpSetWexalStatus', {})}
    onRefused={() => showAppSnackBar(onboardingTexts.failedToUpdateWorkoutDuration)}
  />
);
