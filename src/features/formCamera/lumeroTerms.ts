import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { isSuccess, readBody } from '#api/request/response.ts';
import { signTerms } from '#features/account/terms/signTerms.ts';
import type { TermsOfService } from '#models/account/terms.ts';
import { TermsOfServiceRecord } from '#models/account/terms.ts';
import { list } from '#models/kernel/collections.ts';
import { now } from '#models/kernel/dateTime.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { createMemoizedSelector } from '#store/memoized.ts';

const codes = ['wexal-lumero-1', 'wexal-lumero-2'] as const;

/**
 * Selects the documents that members must accept before they are filmed, as far as they have
 * loaded.
 */
export const selectLumeroTerms = createMemoizedSelector(({ tosById }) =>
  codes.flatMap((code) => tosById?.get(code) ?? []),
);

export const isLumeroComplete = (terms: readonly TermsOfService[]): boolean =>
  terms.length === codes.length;

/**
 * True if the member has accepted the documents on any phone. Without a connection, only this phone
 * counts.
 */
export async function hasSignedLumeroTerms(userId: string): Promise<boolean> {
  const response = await apiRequest(endpoints.userTermsOfService, {
    params: { userId },
    query: { code: codes },
  });
  if (isSuccess(response))
    return readBody(response, list(TermsOfServiceRecord)).length === codes.length;
  return selectFromStore((state) => state.hasAcceptedTermsAndConditionsForCV) === true;
}

export const loadLumeroTerms = () =>
  Promise.all(codes.map((code) => apiRequest(endpoints.termsOfService, { query: { code } })));

/** Signs both documents. */
export function signLumeroTerms() {
  const member = selectFromStore(selectSignedInMember)!;
  const terms = selectFromStore(selectLumeroTerms);
  return Promise.all(terms.map(({ id }) => signTerms(member.id, member, { termsId: id }, now())));
}

/**
 * Returns the text without markup. Some documents contain the characters "\n" in place of a line
 * break.
 */
export const termsText = ({ content }: TermsOfService): string =>
  new DOMParser()
    .parseFromString(content, 'text/html')
    .body.textContent.trim()
    .replaceAll('\\n', '\n');
