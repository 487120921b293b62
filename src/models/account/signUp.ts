import type { DateTime } from '../kernel/dateTime.ts';
import { integer, text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { keyed, optional, record } from '../kernel/record.ts';
import type { Level } from '../catalogue/traits.ts';

const passwordDetailsFields = {
  passwordPolicyName: keyed('passwordPolicy', text),
  minLength: optional(integer),
};
export interface PasswordDetails extends Shape<typeof passwordDetailsFields> {}
export const PasswordDetails = record<PasswordDetails>('PasswordDetails', passwordDetailsFields);

/** What a new member has typed so far. */
export interface SignUpUserInfo {
  readonly firstName: string;
  readonly lastName: string;
  readonly username: string;
  readonly password: string;
  readonly email: string;
  readonly agreedToTOS: boolean;
  readonly acceptedPrivacyPolicy?: boolean | undefined;
  readonly agreedToTOSTimestamp?: DateTime | undefined;
  readonly birthday?: DateTime | undefined;
  readonly height: number;
  readonly weight: number;
  readonly level: Level;
  readonly emailMarketingConsent?: boolean | undefined;
}

export const newSignUpUserInfo: SignUpUserInfo = {
  firstName: '',
  lastName: '',
  username: '',
  password: '',
  email: '',
  agreedToTOS: false,
  height: 65,
  weight: 100,
  level: 'none',
};
