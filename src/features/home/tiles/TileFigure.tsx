import type { ReactNode } from 'react';
import css from './TileFigure.module.css';

interface TileFigureProps {
  readonly value: ReactNode;
  readonly caption: string;
}

/** What a tile is about, above its name. */
export const TileFigure = ({ value, caption }: TileFigureProps) => (
  <div className={css.box}>
    <span className={css.figure}>{value}</span>
    <h2 className={css.caption}>{caption}</h2>
  </div>
);
