import { ScanEye } from 'lucide';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { withProgress, withProgressOrBack } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { smoothly } from '#design/motion/isStill.ts';
import { CheckboxRow } from '#design/rows/CheckboxRow.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { HighlightedPhrasesText } from '#design/text/HighlightedPhrasesText.tsx';
import { openPrivacyPolicy } from '#features/account/terms/openPrivacyPolicy.ts';
import { browseTexts } from '#l10n/browse.ts';
import { coachChatTexts } from '#l10n/coachChat.ts';
import { commonTexts } from '#l10n/common.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import { useOnLeave, useVisit } from '#navigation/pageLife.ts';
import type { PageProps } from '#navigation/routes.ts';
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

const names = ['first', 'second'] as const;

/** Nobody is filmed who has not agreed to both documents. */
export function CvConsentPaneScreen({ close, replace }: PageProps<'cvConsentPane'>) {
  const userId = useMemberId();
  const terms = useFromStore(selectLumeroTerms);
  const [isLoading, setLoading] = useState(true);
  const [ticked, setTicked] = useState([false, false]);
  const end = useRef<HTMLDivElement>(null);
  const visit = useVisit();
  const isAccepted = useRef(false);
  useOnLeave(() => {
    if (!isAccepted.current) logAnalyticsEvent('cvCancel');
  });

  const goOn = () => {
    isAccepted.current = true;
    storeActions().acceptTermsAndConditionsForCV(true);
    replace('computerVision', { showConnectionError: false });
  };
  const prepare = async () => {
    const isSigned = await hasSignedLumeroTerms(userId);
    const areLoaded = isSigned || (await loadLumeroTerms());
    if (visit.aborted) return true;
    if (isSigned) goOn();
    else if (areLoaded) setLoading(false);
    else showAppSnackBar(formFeedbackTexts.failedToFetchTheTermsAndConditions);
    return areLoaded;
  };
  const open = useEffectEvent(async () => {
    if (!(await withProgressOrBack(prepare))) close();
  });
  useEffect(() => void open(), []);

  const tick = (at: number) => (isTicked: boolean) => {
    setTicked(ticked.with(at, isTicked));
    logAnalyticsEvent('cvConsentChecked', { value: isTicked ? '1' : '0', checkbox: `${at + 1}` });
    if (at === 0) end.current?.scrollIntoView({ behavior: smoothly(), block: 'end' });
  };
  const accept = async () => {
    const areSigned = await withProgress(signLumeroTerms);
    if (visit.aborted) return;
    if (!areSigned) return showAppSnackBar(coachChatTexts.failedToAcceptToTheTermsAndConditions);
    logAnalyticsEvent('cvContinue');
    goOn();
  };

  const isReady = isLumeroComplete(terms) && ticked.every(Boolean);
  return (
    <PageScaffold title={browseTexts.wexalLumero} dark="page">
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
                <div className={css.consent}>
                  <CheckboxRow
                    label={document.acceptancePrefix}
                    value={ticked[at]!}
                    onChange={tick(at)}
                    testKey={`e2e:${names[at]}-consent-checkbox-state-${ticked[at]}`}
                  />
                </div>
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
