import { Description } from '../catalogue/richText.ts';
import { dateTime, text } from '../kernel/codecs.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';

const termsOfServiceFields = {
  id: text,
  /** HTML. For the terms of sharing, a `TermsOfServiceContent` as JSON. */
  content: text,
  termsType: optional(text),
  /** The text before the linked display name in a consent checkbox, such as "I agree to the". */
  acceptancePrefix: optional(text),
  displayName: optional(text),
};
export interface TermsOfService extends Shape<typeof termsOfServiceFields> {}
export const TermsOfService = record<TermsOfService>('TermsOfService', termsOfServiceFields);

const termsOfServiceContentFields = {
  title: text,
  description: Description,
};
export interface TermsOfServiceContent extends Shape<typeof termsOfServiceContentFields> {}
export const TermsOfServiceContent = record<TermsOfServiceContent>(
  'TermsOfServiceContent',
  termsOfServiceContentFields,
);

const termsOfServiceRecordFields = {
  signedFirstName: optional(text),
  signedLastName: optional(text),
  signedEmail: optional(text),
  signedDate: optional(dateTime),
  termsId: optional(text),
  termsType: optional(text),
};
export interface TermsOfServiceRecord extends Shape<typeof termsOfServiceRecordFields> {}
export const TermsOfServiceRecord = record<TermsOfServiceRecord>(
  'TermsOfServiceRecord',
  termsOfServiceRecordFields,
);
