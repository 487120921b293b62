/*
 * Asks the member to accept the agreements for the body scan, and signs them on the server.
 * Loading fills the store, from which `selectAgreements` supplies the documents; the member's own
 * choices are laid over the stored signatures in `shown`. That list drives the checkboxes, the
 * Continue button, the signing and the analytics. Only after the server has confirmed all
 * signatures does the page give way to the next step of the scan.
 */
import { useEffect, useRef, useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { BackAction } from '#design/buttons/HeaderAction.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { UserFacingError } from '#design/hooks/userFacingError.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { scrollBehavior } from '#design/motion/reducedMotion.ts';
import { AsyncContent, LoadStatus } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { openPrivacyPolicy } from '#features/account/terms/openPrivacyPolicy.ts';
import { accountTexts } from '#l10n/account.ts';
import { bodyScanTexts } from '#l10n/bodyScan.ts';
import { commonTexts } from '#l10n/common.ts';
import type { TermsOfService } from '#models/account/terms.ts';
import { goBack } from '#navigation/navigator.ts';
import { useOnLeave } from '#navigation/pageContext.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { selectSignedInMember, useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { loadAgreements, selectAgreements, signAgreements } from './agreements.ts';
import css from './BodygramConsentScreen.module.css';
import { openBodyScanAfterConsent } from './openBodyScan.ts';
import { AgreementPart } from './parts/AgreementPart.tsx';

/**
 * Shared by the error thrown for an incomplete signing and by the task itself, so both carry the
 * same text.
 */
const failure = [commonTexts.error, accountTexts.failedToAcceptTermsOfService] as const;

/**
 * Serves only the back button in the header. Other ways of leaving are covered by the event in
 * `useOnLeave`.
 */
function leave(): void {
  goBack();
  logAnalyticsEvent('bodygramTapConsentBack', { action: 'dismiss' });
}

/** Members must accept both agreements before their body is scanned. */
export function BodygramConsentScreen() {
  const load = useLoad(loadAgreements, useMemberId());
  const agreements = useFromStore(selectAgreements);
  // Holds only what the member has changed on this page, by the id of the document. An agreement
  // without an entry keeps its stored state.
  const [choices, setChoices] = useState<ReadonlyMap<string, boolean>>(new Map());
  const end = useRef<HTMLDivElement>(null);
  // Leaves out documents that haven't loaded. The `??` lets an explicit false win over a stored
  // signature: a signed agreement that the member unticks counts as not accepted.
  const shown = agreements.flatMap(({ terms, isSigned }) =>
    terms ? [{ terms, isAccepted: choices.get(terms.id) ?? isSigned }] : [],
  );

  useEffect(() => logAnalyticsEvent('bodygramPresentedConsentScreen'), []);
  // Reports the final state of each agreement under numbered keys that start at 1. The first
  // document gives `tosTermsType1`, `tosChecked1` and `tosId1`, the second the same names with 2.
  useOnLeave(() => {
    const properties = shown.flatMap(({ terms, isAccepted }, index) => [
      [`tosTermsType${index + 1}`, terms.termsType],
      [`tosChecked${index + 1}`, String(isAccepted)],
      [`tosId${index + 1}`, terms.id],
    ]);
    logAnalyticsEvent('bodygramDismissedConsentScreen', {
      action: 'dismissed',
      ...Object.fromEntries(properties),
    });
  });

  const choose = ({ id, termsType }: TermsOfService, isAccepted: boolean) => {
    logAnalyticsEvent('bodygramToggleConsent', {
      action: isAccepted ? 'accepted' : 'declined',
      tosId: id,
      tosTermsType: termsType,
    });
    // Copies the map, because React skips the update if it gets the same object again.
    setChoices(new Map(choices).set(id, isAccepted));
    // Accepting the first agreement scrolls down to the Continue button, which brings the end of
    // the page into view. Unticking it, or changing a later agreement, leaves the scroll position
    // alone.
    if (isAccepted && id === shown[0]?.terms.id)
      end.current?.scrollIntoView({ behavior: scrollBehavior(), block: 'end' });
  };

  const [signing, sign] = useTask(async (context) => {
    logAnalyticsEvent('bodygramTapConsentContinue', { action: 'submit' });
    const member = selectFromStore(selectSignedInMember);
    if (!member) return;
    const documents = shown.map(({ terms }) => terms);
    // Sends all the shown documents, even those signed in an earlier attempt. The result is false
    // if any signature fails or if a document is absent from the list. So if only one of the two
    // has loaded and is accepted, Continue works but ends in the error below.
    const areSigned = await signAgreements(member, documents);
    logAnalyticsEvent('bodygramSubmittedConsent', { success: String(areSigned) });
    if (!areSigned) throw new UserFacingError(failure);
    // Passes `replace` rather than opening a page on top, so going back from the next page doesn't
    // return to the consent.
    openBodyScanAfterConsent(context.replace);
  }, failure);

  // An undefined `onTap` disables the button, so signing can't start until each shown agreement is
  // accepted.
  const isReady = shown.every(({ isAccepted }) => isAccepted);
  return (
    <PageScaffold
      title={bodyScanTexts.betaAgreement}
      leftAction={<BackAction onTap={leave} />}
      testKey="e2e:bodygram-consent-screen"
    >
      <AsyncContent load={load} value={shown} empty={<LoadStatus load={load} />}>
        {(known) => (
          <>
            <h2 className={css.title}>{bodyScanTexts.bodygramTermsAndConditionsTitleA}</h2>
            {known.map(({ terms, isAccepted }) => (
              <AgreementPart
                key={terms.id}
                terms={terms}
                isAccepted={isAccepted}
                onChange={(value) => choose(terms, value)}
                onOpenPolicy={openPrivacyPolicy}
              />
            ))}
            <div ref={end} className={css.end}>
              <AppButton
                label={commonTexts.continueText}
                minWidth={189}
                loading={signing.busy}
                onTap={isReady ? () => void sign() : undefined}
              />
            </div>
          </>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
