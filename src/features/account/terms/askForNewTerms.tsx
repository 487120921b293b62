import { endpoints } from '#api/endpoints.ts';
import { bodyOf, isSuccess } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { AppModal } from '#design/layer/AppModal.tsx';
import { openDialog } from '#design/layer/openDialog.ts';
import { homeTexts } from '#l10n/home.ts';
import { TermsOfServiceRecord } from '#models/account/terms.ts';
import { requiredTerms } from '#models/account/termsValues.ts';
import { list } from '#models/kernel/collections.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { currentSession } from '#store/session.ts';
import type { RequiredDocument, TermsStep } from './NewTerms.tsx';
import { NewTerms } from './NewTerms.tsx';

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
    ? homeTexts.termsOfServiceModalTitle
    : homeTexts.privacyUpdatesModalTitle;
  return openDialog<TermsStep>(
    (controls) => (
      <AppModal
        {...controls}
        isBusy={false}
        spec={{
          title,
          body: <NewTerms needed={needed} accepted={accepted} close={controls.close} />,
        }}
      />
    ),
    { label: title, isBusy: true },
  ).result;
}

/** Whoever goes on from the terms reads the privacy policy next. */
async function read({ reads, accepted }: TermsStep): Promise<readonly RequiredDocument[]> {
  const decided = (document: RequiredDocument, isAccepted: boolean) => [
    ...accepted.filter((one) => one !== document),
    ...(isAccepted ? [document] : []),
  ];
  if (reads === 'privacy-policy') {
    const isChecked = accepted.includes(reads);
    const answer = await goTo('updatedPrivacyPolicy', { fullScreenDialog: true, isChecked });
    return answer === undefined ? accepted : decided(reads, answer);
  }
  const isToSChecked = accepted.includes('terms-of-service');
  const answer = await goTo('updatedTermsOfService', { fullScreenDialog: true, isToSChecked });
  const next = decided('terms-of-service', answer?.isAccepted ?? false);
  const goesOn = answer?.isContinued && !next.includes('privacy-policy');
  return goesOn ? read({ reads: 'privacy-policy', accepted: next }) : next;
}

/** Lets the member accept the terms and the privacy policy if there are new ones. */
export async function askForNewTerms(): Promise<void> {
  const userId = selectFromStore(selectSignedInMemberId);
  if (userId === undefined) return;
  const session = currentSession();
  const needed = await unsignedDocuments(userId);
  if (needed.length === 0) return;
  let accepted: readonly RequiredDocument[] = requiredTerms.filter((one) => !needed.includes(one));
  // A log-out closes what the member reads: nothing is asked over the pages of whoever comes next.
  while (!session.aborted) {
    const step = await ask(needed, accepted);
    if (step?.reads === undefined) return;
    accepted = await read(step);
  }
}
