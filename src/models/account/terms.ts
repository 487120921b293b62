import { dateTime, text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import { Description } from '../catalogue/filters.ts';

const termsOfServiceFields = {
  id: text,
  content: text,
  termsType: optional(text),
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
