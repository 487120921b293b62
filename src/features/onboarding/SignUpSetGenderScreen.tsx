/*
 * Asks for the gender through ProfileStep, which shows the picker and saves the answer. Only then
 * does onSaved open the step for height and weight. Without a saved gender nothing is preselected.
 */
import { profileQuestions } from '#features/profile/profileQuestions.tsx';
import { accountTexts } from '#l10n/account.ts';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { notSaved } from './parts/notSaved.ts';
import { ProfileStep } from './parts/ProfileStep.tsx';

export const SignUpSetGenderScreen = () => (
  <ProfileStep
    step="signUpSetGender"
    title={accountTexts.personalInfo}
    question={onboardingTexts.whatsYourGender}
    explanation={onboardingTexts.aboutYouRationale}
    profileQuestion={profileQuestions.gender}
    onSaved={(context) => context.goTo('signUpSetHeightAndWeight', {})}
    failure={notSaved}
  />
);
