import { endpoints } from '#api/endpoints.ts';
import { bodyOf, isSuccess } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { signTerms } from '#features/account/terms/signTerms.ts';
import type { TermsOfService } from '#models/account/terms.ts';
import { TermsOfServiceRecord } from '#models/account/terms.ts';
import { list } from '#models/kernel/collections.ts';
import { now } from '#models/kernel/dateTime.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { createMemoizedSelector } from '#store/memoized.ts';

const codes = ['wexal-lumero-1', 'wexal-lumero-2'] as const;

/** What a member agrees to before they are filmed, as far as it is known. */
export const selectLumeroTerms = createMemoizedSelector([(state) => state.tosById], (terms) =>
  codes.flatMap((code) => terms?.get(code) ?? []),
);

export const isLumeroComplete = (terms: readonly TermsOfService[]): boolean =>
  terms.length === codes.length;

/** Whether the member has agreed already, on this phone or another; as far as is known without a connection. */
export async function hasSignedLumeroTerms(userId: string): Promise<boolean> {
  const answer = await apiRequest(endpoints.userTermsOfService, {
    params: { userId },
    query: { code: codes },
  });
  if (isSuccess(answer)) return bodyOf(answer, list(TermsOfServiceRecord)).length === codes.length;
  return selectFromStore((state) => state.hasAcceptedTermsAndConditionsForCV) === true;
}

export const loadLumeroTerms = () =>
  Promise.all(codes.map((code) => apiRequest(endpoints.termsOfService, { query: { code } })));

/** Signs both. */
export function signLumeroTerms() {
  const member = selectFromStore(selectSignedInMember)!;
  const terms = selectFromStore(selectLumeroTerms);
  return Promise.all(terms.map(({ id }) => signTerms(member.id, member, { termsId: id }, now())));
}

/** Its words alone. Some documents mark the end of a line with the letters "\n". */
export const termsText = ({ content }: TermsOfService): string =>
  new DOMParser()
    .parseFromString(content, 'text/html')
    .body.textContent.trim()
    .replaceAll('\\n', '\n');
