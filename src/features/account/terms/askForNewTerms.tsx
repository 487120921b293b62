import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { isSuccess, readBody } from '#api/request/response.ts';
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

/**
 * Returns the documents that the member must sign. Empty if the server can't list the signed ones.
 */
async function unsignedDocuments(userId: string): Promise<readonly RequiredDocument[]> {
  const response = await apiRequest(endpoints.userTermsOfService, {
    params: { userId },
    query: { code: [...requiredTerms] },
  });
  if (!isSuccess(response)) return [];
  const signed = readBody(response, list(TermsOfServiceRecord)).map(({ termsType }) => termsType);
  return requiredTerms.filter((type) => !signed.includes(type));
}

/**
 * Opens a dialog that covers the app until the member has accepted all documents or wants to read
 * one.
 */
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
 * Requests the member's consent if the terms or the privacy policy have changed. Returns true if
 * the member opened a document, which closes all other dialogs.
 */
export async function askForNewTerms(): Promise<boolean> {
  const userId = selectFromStore(selectSignedInMemberId);
  if (userId === undefined) return false;
  const session = currentSession();
  const needed = await unsignedDocuments(userId);
  if (needed.length === 0) return false;
  let hasRead = false;
  let accepted: readonly RequiredDocument[] = requiredTerms.filter((one) => !needed.includes(one));
  // Stop after log-out, which closes the document: the next member must not see this dialog.
  while (!session.aborted) {
    const step = await ask(needed, accepted);
    if (step?.reads === undefined) break;
    hasRead = true;
    dismissDialogs();
    accepted = await readDocument(step.reads, step.accepted);
  }
  return hasRead;
}
