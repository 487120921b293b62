import type { SignUpAnswers } from '#models/account/signUp.ts';
import { now } from '#models/kernel/dateTime.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { selectUnfinishedSignUp } from '#store/member.ts';
import { createSharedStore } from '#store/sharedState.ts';

/**
 * An account that was requested. Even if `isMade` is false, it may exist, because the response can
 * be lost.
 */
interface NewAccount {
  readonly email: string;
  /** The password in the request. The one in the form may be newer. */
  readonly password: string;
  readonly isMade: boolean;
  /** The identity provider's id of the account. */
  readonly id?: string | undefined;
}

interface SignUpForm extends SignUpAnswers {
  readonly password: string;
  readonly account: NewAccount | undefined;
}

const emptyForm: SignUpForm = {
  email: '',
  emailMarketingConsent: undefined,
  password: '',
  birthday: undefined,
  agreedToTOS: false,
  acceptedPrivacyPolicy: undefined,
  agreedToTOSTimestamp: undefined,
  firstName: '',
  lastName: '',
  username: '',
  requestedUsername: undefined,
  account: undefined,
};

/** The form data of the sign-up. */
export const signUpForm = createSharedStore(emptyForm, {
  started: () => emptyForm,
  changed: (_form, changes: Partial<SignUpForm>) => changes,
  agreedToTerms: ({ acceptedPrivacyPolicy = true }: SignUpForm, agreedToTOS: boolean) => ({
    agreedToTOS,
    agreedToTOSTimestamp: agreedToTOS && acceptedPrivacyPolicy ? now() : undefined,
  }),
  acceptedPrivacy: ({ agreedToTOS }: SignUpForm, acceptedPrivacyPolicy: boolean) => ({
    acceptedPrivacyPolicy,
    agreedToTOSTimestamp: agreedToTOS && acceptedPrivacyPolicy ? now() : undefined,
  }),
});

/**
 * Saves the form, so that the sign-up can continue after a reload when the account exists. The
 * password is never saved.
 */
export function keepSignUpForm(): void {
  const { account: _account, password: _password, ...answers } = signUpForm.read();
  storeActions().keepUnfinishedSignUp(answers);
}

/** Restores the saved form if the current one is empty. Returns false if there is none. */
export function resumeSignUpForm(): boolean {
  if (signUpForm.read().email === '')
    signUpForm.actions.changed(selectFromStore(selectUnfinishedSignUp) ?? {});
  return signUpForm.read().email !== '';
}
