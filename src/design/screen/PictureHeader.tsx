import type { ReactNode } from 'react';
import css from './PictureHeader.module.css';

interface PictureHeaderProps {
  /** Fills the header: an `AssetImage`. Its place is kept free until it is there. */
  readonly picture: ReactNode;
  /** Stands on its lower end: title, facts, chips. */
  readonly children?: ReactNode;
  /** Leaves room for what the page is about: figures, a chart. */
  readonly isLow?: boolean | undefined;
}

/** The `header` of a page about one thing, with `dark="header"`. */
export const PictureHeader = ({ picture, children, isLow = false }: PictureHeaderProps) => (
  <div className={`${css.header} ${isLow ? css.low : ''}`}>
    <div className={css.picture}>{picture}</div>
    <div className={css.content}>{children}</div>
  </div>
);
