import { endpoints } from '#api/endpoints.ts';
import { bodyOf, isSuccess } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { AppModal } from '#design/layer/AppModal.tsx';
import { dismissDialogs, openDialog } from '#design/layer/openDialog.ts';
import { accountTexts } from '#l10n/account.ts';
import { TermsOfServiceRecord } from '#models/account/terms.ts';
import { requiredTerms } from '#models/account/termsValues.ts';
import { list } from '#models/kernel/collections.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { currentSession } from '#store/session.ts';
import type { TermsStep } from './NewTerms.tsx';
import { NewTerms } from './NewTerms.tsx';
import type { RequiredDocument } from './readDocument.ts';
import { readDocument } from './readDocument.ts';

/** Nothing is asked of a member of whom the server doesn't say what they have signed. */
async function unsignedDocuments(userId: string): Promise<readonly RequiredDocument[]> {
  const answer = await apiRequest(endpoints.userTermsOfService, {
    params: { userId },
    query: { code: [...requiredTerms] },
  });
  if (!isSuccess(answer)) return [];
  const signed = bodyOf(answer, list(TermsOfServiceRecord)).map(({ termsType }) => termsType);
  return requiredTerms.filter((type) => !signed.includes(type));
}

/** Covers the app until the member has accepted all, or goes on to read a document. */
function ask(needed: readonly RequiredDocument[], accepted: readonly RequiredDocument[]) {
  const title = needed.includes('terms-of-service')
    ? accountTexts.termsOfServiceModalTitle
    : accountTexts.privacyUpdatesModalTitle;
  return openDialog<TermsStep>(
    (controls) => (
      <AppModal
        {...controls}
        isBusy={false}
        spec={{
          title,
          body: <NewTerms needed={needed} accepted={accepted} onDone={controls.close} />,
        }}
      />
    ),
    { label: title, isBusy: true },
  ).result;
}

/**
 * Lets the member accept the terms and the privacy policy if there are new ones. Gives whether they have read
 * any, which took all other questions away.
 */
export async function askForNewTerms(): Promise<boolean> {
  const userId = selectFromStore(selectSignedInMemberId);
  if (userId === undefined) return false;
  const session = currentSession();
  const needed = await unsignedDocuments(userId);
  if (needed.length === 0) return false;
  let hasRead = false;
  let accepted: readonly RequiredDocument[] = requiredTerms.filter((one) => !needed.includes(one));
  // A log-out closes what the member reads: nothing is asked over the pages of whoever comes next.
  while (!session.aborted) {
    const step = await ask(needed, accepted);
    if (step?.reads === undefined) break;
    hasRead = true;
    dismissDialogs();
    accepted = await readDocument(step.reads, step.accepted);
  }
  return hasRead;
}
