/*
 * Asks for the birthday next to the policy consents, and lets the member go on to the name step
 * from the age of 15. The date and both consents live in the sign-up form, so this screen sees
 * what `PolicyConsents` writes without passing props. Continue is off until the three answers are
 * there, and the age is checked on submit.
 */
import { DateOfBirthField } from '#design/fields/DateOfBirthField.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { QuestionnairePage } from '#features/onboarding/QuestionnairePage.tsx';
import { accountTexts } from '#l10n/account.ts';
import { ageInYears } from '#models/kernel/calendarDay.ts';
import { goTo } from '#navigation/navigator.ts';
import { PolicyConsents } from './PolicyConsents.tsx';
import css from './SignUpDoBScreen.module.css';
import { signUpForm } from './signUpForm.ts';
import { useStartedSignUp } from './useStartedSignUp.ts';

/**
 * The limit is inclusive. Someone born on 2012-04-05 is refused on 2027-04-04 and accepted a day
 * later.
 */
const YOUNGEST = 15;

/** Requests the date of birth, and the consent to the terms and the privacy policy. */
export function SignUpDoBScreen() {
  useStartedSignUp();
  const { birthday, agreedToTOS, acceptedPrivacyPolicy } = signUpForm.use((form) => form);
  // The `!` relies on `onContinue` below, which passes `submit` only when a birthday is set.
  const submit = () => {
    if (ageInYears(birthday)! >= YOUNGEST) goTo('signUpName', {});
    else showAppSnackBar(accountTexts.ageError);
  };
  return (
    <QuestionnairePage
      step="signUpDoB"
      title={accountTexts.personalInfo}
      question={accountTexts.whatsYourDateOfBirth}
      destination="signUpName"
      onContinue={birthday && agreedToTOS && acceptedPrivacyPolicy ? submit : undefined}
    >
      <div className={css.answer} data-testid="e2e:date-of-birth">
        <DateOfBirthField
          label={accountTexts.dob}
          date={birthday}
          onChange={(date) => signUpForm.actions.changed({ birthday: date })}
        />
        <PolicyConsents />
      </div>
    </QuestionnairePage>
  );
}
