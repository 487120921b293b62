import type { CSSProperties } from 'react';
import { basicTexts } from '#l10n/basic.ts';
import { usePageVisible } from '#navigation/pageContext.ts';
import css from './LoadingSpinner.module.css';

interface LoadingSpinnerProps {
  readonly size?: number | undefined;
  readonly stroke?: number | undefined;
  /** True if the spinner should only appear after a short delay. */
  readonly delayed?: boolean | undefined;
}

/**
 * Dark on light backgrounds and light on dark ones, unless a parent sets `--spinnerColor`. On a
 * covered page, the animation pauses to save power.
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
