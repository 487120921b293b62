/*
 * Asks the member to accept two documents before the camera page opens. On arrival, it checks
 * whether they are signed already: if so, it goes straight on, otherwise it loads the documents
 * into view. The button works once both are known and ticked, then signs them and goes on. Both
 * ways forward pass through goOn, which marks the consent as accepted, so that leaving the page
 * isn't logged as a refusal.
 */
import { ScanEye } from 'lucide';
import { useRef, useState } from 'react';
import { checked } from '#api/request/answer.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { smoothly } from '#design/motion/isStill.ts';
import { CheckboxRow } from '#design/rows/CheckboxRow.tsx';
import type { Here } from '#design/screen/here.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useTask } from '#design/screen/useTask.ts';
import { useOnArrival } from '#design/screen/useWhen.ts';
import { HighlightedPhrasesText } from '#design/text/HighlightedPhrasesText.tsx';
import { openPrivacyPolicy } from '#features/account/terms/openPrivacyPolicy.ts';
import { coachChatTexts } from '#l10n/coachChat.ts';
import { commonTexts } from '#l10n/common.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import { useOnLeave } from '#navigation/pageLife.ts';
import { storeActions, useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import css from './CvConsentPaneScreen.module.css';
import {
  hasSignedLumeroTerms,
  isLumeroComplete,
  loadLumeroTerms,
  selectLumeroTerms,
  signLumeroTerms,
  termsText,
} from './lumeroTerms.ts';

/**
 * In the order of the documents: the same index is used for the name, the tick and the terms.
 */
const names = ['first', 'second'] as const;

/** Members must accept both documents before they can be filmed. */
export function CvConsentPaneScreen() {
  const userId = useMemberId();
  const terms = useFromStore(selectLumeroTerms);
  const [isLoading, setLoading] = useState(true);
  const [ticked, setTicked] = useState([false, false]);
  const end = useRef<HTMLDivElement>(null);
  // A ref, because the handler for leaving must read the latest value and a change needs no new
  // rendering.
  const isAccepted = useRef(false);
  useOnLeave(() => {
    if (!isAccepted.current) logAnalyticsEvent('cvCancel');
  });

  const goOn = (here: Here) => {
    // Must be set before the page is replaced, otherwise leaving would log cvCancel for a member
    // who agreed.
    isAccepted.current = true;
    // hasSignedLumeroTerms falls back to this stored answer when its request fails.
    storeActions().acceptTermsAndConditionsForCV(true);
    here.replace('computerVision', { showConnectionError: false });
  };
  const loadTerms = async () => {
    const isSigned = await hasSignedLumeroTerms(userId);
    // Members who have signed don't need the documents, so these are requested only for the
    // others.
    if (!isSigned) checked(await loadLumeroTerms());
    return isSigned;
  };
  const [, open] = useTask(async (here) => {
    // The promise is used twice: the catch closes the page, while the await below still throws, so
    // that the task fails and can show its text.
    const loading = here.load(loadTerms);
    loading.catch(() => here.close()); // without the documents, the member can't agree
    // A member who has signed leaves with isLoading still true, so the form doesn't flash up
    // before the camera page.
    if (await loading) goOn(here);
    else setLoading(false);
  }, formFeedbackTexts.failedToFetchTheTermsAndConditions);
  useOnArrival(() => void open());

  const tick = (at: number) => (isTicked: boolean) => {
    // Makes a new array, as React needs one to notice the change. Ticking the second box after the
    // first turns [true, false] into [true, true] and logs checkbox "2".
    setTicked(ticked.with(at, isTicked));
    logAnalyticsEvent('cvConsentChecked', { value: isTicked ? '1' : '0', checkbox: `${at + 1}` });
    // A change of the first box scrolls down to the button, because the second document lies
    // between them.
    if (at === 0) end.current?.scrollIntoView({ behavior: smoothly(), block: 'end' });
  };
  const [, accept] = useTask(async (here) => {
    // If signing fails, the lines below are skipped: nothing is logged as continued, and the ticks
    // remain for another attempt.
    await here.save(signLumeroTerms, { mustStay: true });
    logAnalyticsEvent('cvContinue');
    goOn(here);
  }, coachChatTexts.failedToAcceptToTheTermsAndConditions);

  // The ticks alone aren't enough, since signing covers just the documents found in the store.
  const isReady = isLumeroComplete(terms) && ticked.every(Boolean);
  return (
    <PageScaffold title={commonTexts.wexalLumero} dark="page">
      {!isLoading && (
        <div className={css.content}>
          <Icon of={ScanEye} size={56} className={css.icon} />
          <h2 className={css.title}>{formFeedbackTexts.lumeroTermsAndConditionsTitle}</h2>
          {isLumeroComplete(terms) &&
            terms.map((document, at) => (
              <section key={document.id} className={css.document}>
                <HighlightedPhrasesText
                  text={termsText(document)}
                  phrases={
                    at === 1 ? [{ text: commonTexts.privacyPolicy, onTap: openPrivacyPolicy }] : []
                  }
                  className={css.text}
                />
                <CheckboxRow
                  isTile
                  label={document.acceptancePrefix}
                  value={ticked[at]!}
                  onChange={tick(at)}
                  testKey={`e2e:${names[at]}-consent-checkbox-state-${ticked[at]}`}
                />
              </section>
            ))}
          <div ref={end} className={css.end}>
            <AppButton
              label={commonTexts.continueText}
              minWidth={189}
              onTap={isReady ? () => void accept() : undefined}
            />
          </div>
        </div>
      )}
    </PageScaffold>
  );
}
