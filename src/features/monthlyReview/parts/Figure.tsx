import type { ReactNode } from 'react';
import { ChangeChip } from '#design/figures/ChangeChip.tsx';
import css from './Figure.module.css';

interface FigureProps {
  /** Increase from the previous month, in percent. */
  readonly gain: number;
  readonly caption: string;
  readonly testKey?: string | undefined;
  readonly children: ReactNode;
}

/** Shows a value of the month with its name and increase. */
export const Figure = ({ gain, caption, testKey, children }: FigureProps) => (
  <div className={css.tile}>
    <p className={css.value}>
      <span data-testid={testKey} className={css.number}>
        {children}
      </span>
      {gain > 0 && <ChangeChip value={gain} isPercentage />}
    </p>
    <p className={css.caption}>{caption}</p>
  </div>
);
