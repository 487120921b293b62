import type { ReactNode } from 'react';
import css from './TileFigure.module.css';

interface TileFigureProps {
  /** Without it there is only the name. */
  readonly value: ReactNode;
  readonly caption: string;
}

/** What a tile is about, above its name. */
export const TileFigure = ({ value, caption }: TileFigureProps) => (
  <div className={css.box}>
    {value !== undefined && <span className={css.figure}>{value}</span>}
    <h2 className={css.caption}>{caption}</h2>
  </div>
);
