import { bool, dateTime, integer, text } from '../kernel/codecs.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record, withKey } from '../kernel/record.ts';

const passwordDetailsFields = {
  passwordPolicyName: withKey('passwordPolicy', text),
  minLength: optional(integer),
};
export interface PasswordDetails extends Shape<typeof passwordDetailsFields> {}
export const PasswordDetails = record<PasswordDetails>('PasswordDetails', passwordDetailsFields);

const signUpAnswersFields = {
  email: text,
  emailMarketingConsent: optional(bool),
  /** `yyyy-MM-dd` */
  birthday: optional(text),
  agreedToTOS: bool,
  acceptedPrivacyPolicy: optional(bool),
  agreedToTOSTimestamp: optional(dateTime),
  firstName: text,
  lastName: text,
  username: text,
  /**
   * The username that was last sent to the server. If the server reports it as taken, this member
   * may own it.
   */
  requestedUsername: optional(text),
};
/**
 * The sign-up form without the password. It is only saved on the phone; requests contain single
 * fields of it.
 */
export interface SignUpAnswers extends Shape<typeof signUpAnswersFields> {}
export const SignUpAnswers = record<SignUpAnswers>('SignUpAnswers', signUpAnswersFields);
