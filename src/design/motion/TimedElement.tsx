import type { CSSProperties, ReactNode } from 'react';
import css from './TimedElement.module.css';

/** Distance in pixels, to the right and down. */
type Offset = readonly [x: number, y: number];

interface TimedElementProps {
  /** Duration of the whole slide or chart, in milliseconds. */
  readonly total: number;
  readonly delay?: number | undefined;
  readonly duration?: number | undefined;
  readonly from?: Offset | undefined;
  /**
   * The offset to which the element moves in the last tenth of the time. Without it, the element
   * stays.
   */
  readonly to?: Offset | undefined;
  /** Disables the animation, for an image of the slide. */
  readonly isStill?: boolean | undefined;
  readonly className?: string | undefined;
  readonly children: ReactNode;
}

const pixels = (offset: Offset, between = ' '): string =>
  offset.map((by) => `${by}px`).join(between);

/**
 * An element that appears in a slide or chart at a given time, and can disappear before the end. On
 * a parent, `--playing: paused` pauses all animations, and `--passing: paused` only the exit.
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
