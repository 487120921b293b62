import type { CSSProperties, ReactNode } from 'react';
import type { Point } from '#models/size.ts';
import css from './Beside.module.css';
import type { Range } from './plot.ts';

interface BesideProps extends Point {
  /** Between which edges it has to stay. */
  readonly within: Range;
  readonly className?: string | undefined;
  readonly children: ReactNode;
}

/** Stands above a point of the chart, in its middle wherever the edges leave room for that. */
export const Beside = ({ x, y, within: [from, to], className = '', children }: BesideProps) => (
  <div
    aria-hidden
    className={`${css.beside} ${className}`}
    style={
      {
        '--x': `${x}px`,
        '--y': `${y}px`,
        '--from': `${from}px`,
        '--to': `${to}px`,
      } as CSSProperties
    }
  >
    {children}
  </div>
);
