import { profileQuestions } from '#features/profile/profileQuestions.tsx';
import { accountTexts } from '#l10n/account.ts';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { goTo } from '#navigation/navigator.ts';
import { ProfileStep } from './parts/ProfileStep.tsx';
import { tellNotSaved } from './parts/tellNotSaved.ts';

export const SignUpSetGenderScreen = () => (
  <ProfileStep
    step="signUpSetGender"
    title={accountTexts.personalInfo}
    question={onboardingTexts.whatsYourGender}
    explanation={onboardingTexts.aboutYouRationale}
    ask={profileQuestions.gender}
    onSaved={() => goTo('signUpSetHeightAndWeight', {})}
    onRefused={tellNotSaved}
  />
);
