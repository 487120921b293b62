import type { CSSProperties, ReactNode } from 'react';
import type { Point } from '#models/size.ts';
import css from './Beside.module.css';
import type { ValueRange } from './plot.ts';

interface BesideProps extends Point {
  /** Left and right limit of the content, in pixels. */
  readonly within: ValueRange;
  readonly className?: string | undefined;
  readonly children: ReactNode;
}

/** Shows content above a point of the chart. It is centered unless that would exceed the limits. */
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
