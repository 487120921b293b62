import type { SignUpUserInfo } from '#models/account/signUp.ts';
import { newSignUpUserInfo } from '#models/account/signUp.ts';
import { now } from '#models/kernel/dateTime.ts';
import { sharedState } from '#store/sharedState.ts';

/** An account that was asked for. Until it is known to be made, it may exist all the same. */
interface NewAccount {
  readonly email: string;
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

/** What a new member has typed on the way to their account. It is kept in memory only. */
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
