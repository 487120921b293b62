import type { DateTime } from '../kernel/dateTime.ts';
import { integer, text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { keyed, optional, record } from '../kernel/record.ts';

const passwordDetailsFields = {
  passwordPolicyName: keyed('passwordPolicy', text),
  minLength: optional(integer),
};
export interface PasswordDetails extends Shape<typeof passwordDetailsFields> {}
export const PasswordDetails = record<PasswordDetails>('PasswordDetails', passwordDetailsFields);

/** What a new member has typed so far. It never travels as a whole. */
export interface SignUpUserInfo {
  readonly email: string;
  readonly emailMarketingConsent: boolean | undefined;
  readonly password: string;
  /** `yyyy-MM-dd` */
  readonly birthday: string | undefined;
  readonly agreedToTOS: boolean;
  readonly acceptedPrivacyPolicy: boolean | undefined;
  readonly agreedToTOSTimestamp: DateTime | undefined;
  readonly firstName: string;
  readonly lastName: string;
  readonly username: string;
}

export const newSignUpUserInfo: SignUpUserInfo = {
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
};
