import { TermsOfService, TermsOfServiceRecord } from '#models/account/terms.ts';
import { endpoints } from '../endpoints.ts';
import { ifPresent, sparseList } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { on, putAll, putEach } from './rows.ts';

const termsType = (terms: { readonly termsType: string | undefined }) => terms.termsType;

/**
 * Stores the terms that new members accept. Documents after the terms for sharing are for other
 * purposes.
 */
const currentTerms: ResponseReducer = (state, { response }) => {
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

/**
 * Stores the accepted terms. Requested terms that the response lacks haven't been accepted in their
 * current version.
 */
const signedTerms: ResponseReducer = (state, exchange) => {
  const signed = ifPresent(sparseList(TermsOfServiceRecord)).read(exchange.response.body);
  if (!signed) return {};
  const codes = [exchange.request.query?.['code']].flat();
  const others = Array.from(state.signedTermsOfServices ?? []).filter(
    ([type]) => !codes.includes(type),
  );
  return { signedTermsOfServices: putAll(new Map(others), signed, termsType) };
};

export const termsRows = [
  on(endpoints.termsOfServiceNoAuth, currentTerms),
  on(
    endpoints.termsOfService,
    putEach('tosById', termsType, ifPresent(sparseList(TermsOfService))),
  ),
  on(endpoints.userTermsOfService, signedTerms),
];
