import type { SignUpAnswers } from '#models/account/signUp.ts';
import { now } from '#models/kernel/dateTime.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { selectUnfinishedSignUp } from '#store/member.ts';
import { sharedState } from '#store/sharedState.ts';

/** An account that was asked for. Until it is known to be made, it may exist all the same. */
interface NewAccount {
  readonly email: string;
  /** The member may have thought of another since. */
  readonly password: string;
  readonly isMade: boolean;
  /** What the identity provider calls it. */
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

/** What a new member has typed on the way to their account. */
export const signUpForm = sharedState(emptyForm, {
  begun: () => emptyForm,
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

/** Has a reload go on with these answers, once there is an account. A password is never written down. */
export function keepSignUpForm(): void {
  const { account: _account, password: _password, ...answers } = signUpForm.read();
  storeActions().keepUnfinishedSignUp(answers);
}

/** Whether there are answers with which the sign-up can go on, be it after a reload. */
export function resumeSignUpForm(): boolean {
  if (signUpForm.read().email === '')
    signUpForm.actions.changed(selectFromStore(selectUnfinishedSignUp) ?? {});
  return signUpForm.read().email !== '';
}
