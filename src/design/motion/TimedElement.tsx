import type { CSSProperties, ReactNode } from 'react';
import css from './TimedElement.module.css';

/** Moves by so many pixels, to the right and down. */
type Offset = readonly [x: number, y: number];

interface TimedElementProps {
  /** Of the whole slide or chart, in milliseconds. */
  readonly total: number;
  readonly delay?: number | undefined;
  readonly duration?: number | undefined;
  readonly from?: Offset | undefined;
  /** Where it goes in the last tenth of the time; else it stays. */
  readonly to?: Offset | undefined;
  /** Shows it in place at once, as a picture of the slide does. */
  readonly isStill?: boolean | undefined;
  readonly className?: string | undefined;
  readonly children: ReactNode;
}

const pixels = (offset: Offset, between = ' '): string =>
  offset.map((by) => `${by}px`).join(between);

/**
 * Something that comes into a slide or chart at its time, and may leave again before the end. Whatever
 * sets `--playing: paused` around it lets it wait; `--passing: paused` lets it come, but not leave.
 */
export const TimedElement = ({
  total,
  delay = 0,
  duration = 350,
  from = [0, 0],
  to,
  isStill = false,
  className = '',
  children,
}: TimedElementProps) => (
  <div
    className={`${isStill ? '' : css.timed} ${to ? css.leaves : ''} ${className}`}
    style={
      {
        '--delay': `${delay}ms`,
        '--duration': `${duration}ms`,
        '--leavesAt': `${total * 0.9}ms`,
        '--leaves': `${total * 0.1}ms`,
        '--from': pixels(from),
        '--to': to && pixels(to, ', '),
      } as CSSProperties
    }
  >
    {children}
  </div>
);
