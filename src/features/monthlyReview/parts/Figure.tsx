import type { ReactNode } from 'react';
import { ChangeChip } from '#design/figures/ChangeChip.tsx';
import css from './Figure.module.css';

interface FigureProps {
  /** In percent, above the month before. */
  readonly gain: number;
  readonly caption: string;
  readonly testKey?: string | undefined;
  readonly children: ReactNode;
}

/** A figure of the month among others, above its name, with what it has gained. */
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
