import type { CSSProperties } from 'react';
import { basicTexts } from '#l10n/basic.ts';
import { usePageVisible } from '#navigation/pageLife.ts';
import css from './LoadingSpinner.module.css';

interface LoadingSpinnerProps {
  readonly size?: number | undefined;
  readonly stroke?: number | undefined;
  /** Shows itself only when the wait gets longer. */
  readonly delayed?: boolean | undefined;
}

/**
 * Dark on light and light on dark; `--spinnerColor` of an element around it overrides that. On a covered page
 * it rests: nobody sees it there, but it would keep the phone drawing.
 */
export const LoadingSpinner = ({ size = 20, stroke = 2, delayed = false }: LoadingSpinnerProps) => (
  <progress
    aria-label={basicTexts.loading}
    data-testid="e2e:spinner-indicator"
    className={`${css.spinner} ${delayed ? css.delayed : ''}`}
    style={
      {
        '--size': `${size}px`,
        '--stroke': `${stroke}px`,
        animationPlayState: usePageVisible() ? undefined : 'paused',
      } as CSSProperties
    }
  />
);
