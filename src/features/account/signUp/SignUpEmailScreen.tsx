/*
 * Asks for the email address and the marketing opt-in, and leads to the password step if the
 * address is free. Both answers go straight into the sign-up form, which this screen resets when
 * it mounts. Submitting checks the form of the address first, then its availability, and stays on
 * this step for any result other than `free`.
 */
import { useRef } from 'react';
import { useFocusWhen } from '#design/focus/focusOn.ts';
import { useOnMount } from '#design/hooks/useEffectWhen.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { CheckboxRow } from '#design/rows/CheckboxRow.tsx';
import { QuestionnairePage } from '#features/onboarding/QuestionnairePage.tsx';
import { checkAvailability } from '#features/profile/availability.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { usePageOnTop } from '#navigation/pageContext.ts';
import { isWholeEmailAddress } from '../emailAddress.ts';
import { EmailField } from '../parts/LoginField.tsx';
import css from './SignUpEmailScreen.module.css';
import { signUpForm } from './signUpForm.ts';

/** Checks if the address is available. An unfinished account of this sign-up doesn't count. */
const checkEmail = async (email: string) =>
  email === signUpForm.read().account?.email ? 'free' : checkAvailability('email', email);

/** The first step of the sign-up. Opening it clears the form. */
export function SignUpEmailScreen() {
  // Without an answer in the form the opt-in counts as given, so the checkbox starts checked.
  const { email, emailMarketingConsent = true } = signUpForm.use((form) => form);
  const field = useRef<HTMLInputElement>(null);
  // Runs on mount, not when the member comes back from the password step, so the typed address is
  // still there after going back.
  useOnMount(signUpForm.actions.started);
  useFocusWhen(field, usePageOnTop());

  const [, submit] = useTask(async (context) => {
    // An incomplete address such as `nora@home` ends here, without a request.
    if (!isWholeEmailAddress(email)) return context.showSnackBar(accountTexts.invalidEmailError);
    const availability = await context.load(() => checkEmail(email));
    if (availability === 'free') return context.goTo('signUpPassword', {});
    if (availability === 'taken') return context.showSnackBar(accountTexts.emailAlreadyRegistered);
    // What remains is `unknown`: the check itself failed, so the member gets an alert and can
    // submit again.
    await context.showAlert(commonTexts.error, accountTexts.failedToCheckEmailAvailability);
  });

  // The button is off for an empty address, but the field gets `submit` regardless, so Enter
  // relies on the address check in the task.
  return (
    <QuestionnairePage
      step="signUpEmail"
      title={accountTexts.personalInfo}
      question={accountTexts.whatsYourEmailAddress}
      destination="signUpPassword"
      onContinue={email === '' ? undefined : submit}
    >
      <EmailField
        ref={field}
        value={email}
        onChange={(text) => signUpForm.actions.changed({ email: text })}
        filter={(text) => text.trim().toLowerCase()}
        onSubmitted={submit}
        enterKeyHint="go"
        testKey="e2e:signup-email-input"
      />
      <div className={css.optIn}>
        <CheckboxRow
          label={accountTexts.subscribeOnEmailsCheckmarkDescription}
          value={emailMarketingConsent}
          onChange={(value) => signUpForm.actions.changed({ emailMarketingConsent: value })}
          testKey="e2e:signup-email-opt-in-checkbox"
        />
      </div>
    </QuestionnairePage>
  );
}
