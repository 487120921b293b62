import { TermsOfService, TermsOfServiceRecord } from '#models/account/terms.ts';
import { endpoints } from '../endpoints.ts';
import { ifPresent, sparseList } from './readers.ts';
import type { AnswerReducer } from './rows.ts';
import { on, putEach } from './rows.ts';

const termsType = (terms: { readonly termsType: string | undefined }) => terms.termsType;

/** What a new member agrees to. The list goes on, after the terms for sharing, with other matters. */
const currentTerms: AnswerReducer = (state, { response }) => {
  const documents = ifPresent(sparseList(TermsOfService)).read(response.body) ?? [];
  const end = documents.findIndex((one) => one.termsType === 'custom-workout-sharing');
  const byType = new Map(
    documents.slice(0, end < 0 ? undefined : end).map((one) => [one.termsType, one]),
  );
  return {
    privacyPolicy: byType.get('privacy-policy') ?? state.privacyPolicy,
    termsOfService: byType.get('terms-of-service') ?? state.termsOfService,
    legacyToS: byType.get('create-account') ?? state.legacyToS,
  };
};

export const termsRows = [
  on(endpoints.termsOfServiceNoAuth, currentTerms),
  on(
    endpoints.termsOfService,
    putEach('tosById', termsType, ifPresent(sparseList(TermsOfService))),
  ),
  on(
    endpoints.userTermsOfService,
    putEach('signedTermsOfServices', termsType, ifPresent(sparseList(TermsOfServiceRecord))),
  ),
];
