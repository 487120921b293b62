import { TriangleAlert } from 'lucide';
import { useRef } from 'react';
import { LoadingSpinner } from '#design/figures/LoadingSpinner.tsx';
import { useOnMount } from '#design/hooks/useEffectWhen.ts';
import { Icon } from '#design/images/Icon.tsx';
import { bodyScanTexts } from '#l10n/bodyScan.ts';
import { usePageVisible } from '#navigation/pageContext.ts';
import css from './ScanStatus.module.css';

interface ScanStatusProps {
  readonly state: 'analyzing' | 'failed';
}

const texts = {
  analyzing: {
    title: bodyScanTexts.analyzingData,
    message: bodyScanTexts.measurementInProgress,
  },
  failed: {
    title: bodyScanTexts.somethingWentWrong,
    message: bodyScanTexts.measurementErrorMessage,
  },
};

/** Shows the state of the scan. Fills the page until there are measurements. */
export const ScanStatus = ({ state }: ScanStatusProps) => (
  <div aria-live="polite" className={css.status}>
    {state === 'failed' ? (
      <Icon of={TriangleAlert} size={48} />
    ) : (
      <LoadingSpinner size={48} stroke={4.89} />
    )}
    <h2 className={css.title}>{texts[state].title}</h2>
    <p className={css.message}>{texts[state].message}</p>
  </div>
);

/**
 * Shows the state of the latest scan above the measurements of earlier ones. Scrolls into view if
 * it appears while another page covers this one.
 */
export function ScanStatusBanner({ state }: ScanStatusProps) {
  const banner = useRef<HTMLDivElement>(null);
  const isVisible = usePageVisible();
  useOnMount(() => {
    if (!isVisible) banner.current!.scrollIntoView({ block: 'center' });
  });
  return (
    <div ref={banner} aria-live="polite" className={css.banner}>
      <div>
        <h2 className={css.bannerTitle}>{texts[state].title}</h2>
        <p className={css.bannerMessage}>{texts[state].message}</p>
      </div>
      {state === 'failed' ? (
        <Icon of={TriangleAlert} />
      ) : (
        <LoadingSpinner size={24} stroke={2.44} />
      )}
    </div>
  );
}
