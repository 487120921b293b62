/*
 * Explains the scan in two steps within a single page of the app. The local `page` state selects
 * the step, and the back gesture is intercepted on the second one. The last button opens the
 * camera or just closes the page, depending on `needToOpenCamera`.
 */
import { useEffect, useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { TapShield } from '#design/buttons/TapShield.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import { bodyScanTexts } from '#l10n/bodyScan.ts';
import { commonTexts } from '#l10n/common.ts';
import { useBackHandler } from '#navigation/backHandlers.ts';
import type { PageProps } from '#navigation/routes.ts';
import { selectFromStore } from '#store/appStore.ts';
import css from './BodygramInstructionsScreen.module.css';
import { AccuracyTips, HowToScan } from './parts/Instructions.tsx';

/** Saves that the member has seen the instructions, so the next scan starts without them. */
function rememberInstructions(): void {
  // Reads the store at the moment of the call and skips the request if the flag is already saved.
  // Nothing waits for the save, so it can't delay the page.
  if (!selectFromStore((state) => state.userSettings?.hasSeenBodygramInstructions))
    void saveSeenFlag('hasSeenBodygramInstructions');
}

/** Explains how to take the photos, and on a second page how to get accurate results. */
export function BodygramInstructionsScreen({
  needToOpenCamera,
  needToOpenBodygramHome,
  close,
  replace,
}: PageProps<'bodygramInstructions'>) {
  // Undefined until the member first moves between the steps. The first view thus gets no extra
  // class, while coming back from the second step sets `first` and its class.
  const [page, setPage] = useState<'first' | 'second'>();
  const isSecond = page === 'second';
  // Runs when the page opens, so the instructions count as seen even if the member never reaches
  // the second step.
  useEffect(rememberInstructions, []);
  // Active only on the second step, where going back shows the first one. On the first step, back
  // leaves the page as usual.
  useBackHandler(() => setPage('first'), isSecond);
  const start = () => replace('bodygramCamera', { needToOpenBodygramHome });
  const endLabel = needToOpenCamera ? bodyScanTexts.startScanning : commonTexts.ok;
  return (
    <PageScaffold
      key={isSecond ? 'second' : 'first'} // each page starts at the top
      title={commonTexts.instructions}
      testKey="e2e:bodygram-instructions-screen"
      bottom={
        <>
          {isSecond ? (
            <AppButton label={endLabel} onTap={needToOpenCamera ? start : close} />
          ) : (
            <AppButton label={commonTexts.next} onTap={() => setPage('second')} />
          )}
          <TapShield />
        </>
      }
    >
      <div className={`${css.page} ${page ? css[page] : ''}`}>
        {isSecond ? <AccuracyTips /> : <HowToScan />}
      </div>
    </PageScaffold>
  );
}
