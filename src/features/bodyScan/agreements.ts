import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { isSuccess } from '#api/request/response.ts';
import { signTerms } from '#features/account/terms/signTerms.ts';
import type { TermsOfService } from '#models/account/terms.ts';
import type { UserInfo } from '#models/account/userInfo.ts';
import { now } from '#models/kernel/dateTime.ts';
import { createMemoizedSelector } from '#store/memoized.ts';

const termsTypes = ['bodygram-measurements-agreement', 'bodygram-image-agreement'] as const;

interface Agreement {
  /** Undefined until the document has loaded. */
  readonly terms: TermsOfService | undefined;
  readonly isSigned: boolean;
}

const loadSigned = (userId: string) =>
  apiRequest(endpoints.userTermsOfService, { params: { userId }, query: { code: termsTypes } });

export const loadAgreements = (userId: string) =>
  Promise.all([apiRequest(endpoints.termsOfService), loadSigned(userId)]);

/**
 * Selects the two agreements that members must accept before a body scan: about the measurements
 * and about the photos.
 */
export const selectAgreements = createMemoizedSelector(
  ({ tosById: terms, signedTermsOfServices: signed }): readonly Agreement[] =>
    termsTypes.map((type) => ({ terms: terms?.get(type), isSigned: signed?.has(type) ?? false })),
);

export const needsConsent = (agreements: readonly Agreement[]): boolean =>
  !agreements.every(({ isSigned }) => isSigned);

/** Signs the documents. Returns true if the server has saved all of them. */
export async function signAgreements(
  { id, firstName = '', lastName = '', email = '' }: UserInfo,
  documents: readonly TermsOfService[],
): Promise<boolean> {
  const signer = { firstName, lastName, email };
  const signing = documents.map((terms) => signTerms(id, signer, { termsId: terms.id }, now()));
  const answers = await Promise.all(signing);
  await loadSigned(id);
  return documents.length === termsTypes.length && answers.every(isSuccess);
}

/**
 * Returns the text of an agreement, with a blank line between paragraphs. Some agreements contain
 * the characters "\n" in place of a line break.
 */
export function agreementText(html: string): string {
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  const blocks = Array.from(body.querySelectorAll('div')).filter(
    ({ parentElement }) => !parentElement?.closest('div'),
  );
  const texts = (blocks.length > 0 ? blocks : [body]).map(({ textContent }) => textContent.trim());
  return texts.join('\n\n').replaceAll('\\n', '\n');
}
