/*
 * Asks the member to accept two documents and passes on to the computer vision page once both are
 * signed. On mount, it first asks whether the member has already signed, and loads the documents
 * if not. Loading and signing are separate tasks with their own error messages, and both end in
 * proceed(), which records the consent before it navigates. The documents come from the store,
 * while the ticks live in the page and are lost with it.
 */
import { ScanEye } from 'lucide';
import { useRef, useState } from 'react';
import { assertAllSucceeded } from '#api/request/response.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { useOnMount } from '#design/hooks/useEffectWhen.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { scrollBehavior } from '#design/motion/reducedMotion.ts';
import { CheckboxRow } from '#design/rows/CheckboxRow.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { HighlightedPhrasesText } from '#design/text/HighlightedPhrasesText.tsx';
import { openPrivacyPolicy } from '#features/account/terms/openPrivacyPolicy.ts';
import { coachChatTexts } from '#l10n/coachChat.ts';
import { commonTexts } from '#l10n/common.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import { useOnLeave } from '#navigation/pageContext.ts';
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
 * Used for the test keys of the checkboxes, by the position of the document.
 */
const names = ['first', 'second'] as const;

/** Members must accept both documents before they can be filmed. */
export function CvConsentPaneScreen() {
  const userId = useMemberId();
  const terms = useFromStore(selectLumeroTerms);
  // Stays true for a member who has already signed, so that the documents don't flash up before
  // the next page opens.
  const [isLoading, setLoading] = useState(true);
  const [ticked, setTicked] = useState([false, false]);
  const end = useRef<HTMLDivElement>(null);
  // Read while the page is being left. It is a ref so that the new value counts at once, without
  // another render.
  const isAccepted = useRef(false);
  useOnLeave(() => {
    if (!isAccepted.current) logAnalyticsEvent('cvCancel');
  });

  // The flag must be set before the page is replaced, because the replacement also leaves this
  // page and would otherwise log cvCancel.
  const proceed = (context: TaskContext) => {
    isAccepted.current = true;
    storeActions().acceptTermsAndConditionsForCV(true);
    context.replace('computerVision', { showConnectionError: false });
  };
  // Returns whether the terms are already signed. If it returns false, the documents have been
  // loaded, because a failed response throws.
  const loadTerms = async () => {
    const isSigned = await hasSignedLumeroTerms(userId);
    if (!isSigned) assertAllSucceeded(await loadLumeroTerms());
    return isSigned;
  };
  const [, open] = useTask(async (context) => {
    const loading = context.load(loadTerms);
    // This handler closes the page in addition to the await below, which still rejects and lets
    // the task show its message.
    loading.catch(() => context.close()); // without the documents, the member can't agree
    if (await loading) proceed(context);
    else setLoading(false);
  }, formFeedbackTexts.failedToFetchTheTermsAndConditions);
  useOnMount(() => void open());

  // Copies the array instead of changing it. With [true, false], tick(1)(true) gives [true, true],
  // and the event reports checkbox 2 because the count there starts at 1.
  const tick = (index: number) => (isTicked: boolean) => {
    setTicked(ticked.with(index, isTicked));
    logAnalyticsEvent('cvConsentChecked', {
      value: isTicked ? '1' : '0',
      checkbox: `${index + 1}`,
    });
    // Brings the second checkbox and the button into view after the first one was touched.
    if (index === 0) end.current?.scrollIntoView({ behavior: scrollBehavior(), block: 'end' });
  };
  const [, accept] = useTask(async (context) => {
    // If signing fails, the lines below don't run: nothing is recorded as accepted, and the ticks
    // stay for another attempt.
    await context.save(signLumeroTerms, { mustStay: true });
    logAnalyticsEvent('cvContinue');
    proceed(context);
  }, coachChatTexts.failedToAcceptToTheTermsAndConditions);

  // Ticks alone don't suffice. Without the complete documents there is nothing that the member
  // could have agreed to.
  const isReady = isLumeroComplete(terms) && ticked.every(Boolean);
  return (
    <PageScaffold title={commonTexts.wexalLumero}>
      {!isLoading && (
        <div className={css.content}>
          <Icon of={ScanEye} size={56} className={css.icon} />
          <h2 className={css.title}>{formFeedbackTexts.lumeroTermsAndConditionsTitle}</h2>
          {isLumeroComplete(terms) &&
            terms.map((document, index) => (
              <section key={document.id} className={css.document}>
                <HighlightedPhrasesText
                  text={termsText(document)}
                  phrases={
                    index === 1
                      ? [{ text: commonTexts.privacyPolicy, onTap: openPrivacyPolicy }]
                      : []
                  }
                  className={css.text}
                />
                <CheckboxRow
                  isTile
                  label={document.acceptancePrefix}
                  value={ticked[index]!}
                  onChange={tick(index)}
                  testKey={`e2e:${names[index]}-consent-checkbox-state-${ticked[index]}`}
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
