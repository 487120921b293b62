/*
 * Opens the pages for reading updated documents and turns their answers into a new list of
 * accepted types. The list is passed along and never changed in place.
 */
import type { requiredTerms } from '#models/account/termsValues.ts';
import { goTo } from '#navigation/navigator.ts';

export type RequiredDocument = (typeof requiredTerms)[number];
type Accepted = readonly RequiredDocument[];

/**
 * Removes the type before adding it, so accepting twice leaves no duplicate. A type that is
 * accepted again moves to the end.
 */
export const decide = (
  accepted: Accepted,
  document: RequiredDocument,
  isAccepted: boolean,
): Accepted => [...accepted.filter((one) => one !== document), ...(isAccepted ? [document] : [])];

async function readPrivacyPolicy(accepted: Accepted): Promise<Accepted> {
  const isChecked = accepted.includes('privacy-policy');
  const answer = await goTo('updatedPrivacyPolicy', { fullScreenDialog: true, isChecked });
  // Leaving without an answer keeps the earlier choice.
  return answer === undefined ? accepted : decide(accepted, 'privacy-policy', answer);
}

/**
 * Opens a document. Returns the accepted documents when the member closes it. After the terms,
 * Continue opens the privacy policy.
 */
export async function readDocument(
  document: RequiredDocument,
  accepted: Accepted,
): Promise<Accepted> {
  if (document === 'privacy-policy') return readPrivacyPolicy(accepted);
  const answer = await goTo('updatedTermsOfService', {
    fullScreenDialog: true,
    isToSChecked: accepted.includes(document),
  });
  // Unlike the privacy policy, the terms count as not accepted if the page closes without an
  // answer.
  const next = decide(accepted, document, answer?.isAccepted ?? false);
  // The privacy policy is skipped if it is already accepted.
  const shouldContinue = answer?.isContinued && !next.includes('privacy-policy');
  return shouldContinue ? readPrivacyPolicy(next) : next;
}
