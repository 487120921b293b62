import type { ReactNode } from 'react';
import css from './TileFigure.module.css';

interface TileFigureProps {
  /** If it is undefined, only the caption is shown. */
  readonly value: ReactNode;
  readonly caption: string;
}

/** Shows the main value of a tile above its caption. */
export const TileFigure = ({ value, caption }: TileFigureProps) => (
  <div className={css.box}>
    {value !== undefined && <span className={css.figure}>{value}</span>}
    <h2 className={css.caption}>{caption}</h2>
  </div>
);
