import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { profileQuestions } from '#features/profile/profileQuestions.tsx';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { progressTexts } from '#l10n/progress.ts';
import { goTo } from '#navigation/navigator.ts';
import { ProfileStep } from './parts/ProfileStep.tsx';

export const SignUpSetLevelScreen = () => (
  <ProfileStep
    step="signUpSetLevel"
    title={onboardingTexts.fitnessProfile}
    question={onboardingTexts.setLevelHeader}
    explanation={onboardingTexts.setLevelDescription}
    ask={profileQuestions.level}
    onSaved={() => goTo('signUpSetWorkoutPlan', {})}
    onRefused={() => showAppSnackBar(progressTexts.levelUpdatedError)}
  />
);
