import type { SignUpUserInfo } from '#models/account/signUp.ts';
import { newSignUpUserInfo } from '#models/account/signUp.ts';
import { now } from '#models/kernel/dateTime.ts';
import { sharedState } from '#store/sharedState.ts';
import { keepUnfinishedSignUp, unfinishedSignUp } from '#store/unfinishedSignUp.ts';

/** An account that was asked for. Until it is known to be made, it may exist all the same. */
interface NewAccount {
  readonly email: string;
  /** The member may have thought of another since. */
  readonly password: string;
  readonly isMade: boolean;
  /** What the identity provider calls it. */
  readonly id?: string | undefined;
}

interface SignUpForm extends SignUpUserInfo {
  readonly account: NewAccount | undefined;
  /** This name was sent to the account, and may be taken by the member themselves. */
  readonly requestedUsername: string | undefined;
}

const emptyForm: SignUpForm = {
  ...newSignUpUserInfo,
  account: undefined,
  requestedUsername: undefined,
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
  const { account: _, ...answers } = signUpForm.read();
  keepUnfinishedSignUp({ ...answers, password: '' });
}

/** Whether there are answers with which the sign-up can go on, be it after a reload. */
export function resumeSignUpForm(): boolean {
  if (signUpForm.read().email === '')
    signUpForm.actions.changed((unfinishedSignUp() ?? {}) as Partial<SignUpForm>);
  return signUpForm.read().email !== '';
}
