import { bool, dateTime, integer, text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { keyed, optional, record } from '../kernel/record.ts';

const passwordDetailsFields = {
  passwordPolicyName: keyed('passwordPolicy', text),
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
  /** This name was sent to the account, and may be taken by the member themselves. */
  requestedUsername: optional(text),
};
/** What a new member has typed so far, but for their password. It never travels as a whole. */
export interface SignUpAnswers extends Shape<typeof signUpAnswersFields> {}
export const SignUpAnswers = record<SignUpAnswers>('SignUpAnswers', signUpAnswersFields);
