import type { CSSProperties } from 'react';
import css from './ProgressRing.module.css';

interface ProgressRingProps {
  /** Progress from 0 to 1. The ring is empty if it is undefined. */
  readonly progress: number | undefined;
  /** Width and height in pixels. */
  readonly size: number;
  /** True for pages. The thin ring is for images and other dark backgrounds. */
  readonly thick?: boolean | undefined;
  /** Name for screen readers. Leave it out if the text beside the ring is enough. */
  readonly label?: string | undefined;
}

/** A ring that is animated when it appears, and when its progress changes. */
export function ProgressRing({ progress = 0, size, thick = false, label }: ProgressRingProps) {
  const share = Math.min(Math.max(progress || 0, 0), 1);
  const stroke = thick ? 4.4 : 2.8;
  const circle = { cx: size / 2, cy: size / 2, r: (size - stroke) / 2, strokeWidth: stroke };
  return (
    <svg
      viewBox={`0 0 ${size} ${size}`}
      width={size}
      height={size}
      className={`${css.ring} ${thick ? css.thick : ''}`}
      {...(label === undefined ? { 'aria-hidden': true } : { role: 'img', 'aria-label': label })}
    >
      <circle {...circle} className={css.track} />
      {share > 0 && (
        <circle
          {...circle}
          pathLength={1}
          className={css.filled}
          strokeLinecap={thick && share < 1 ? 'round' : 'butt'}
          style={{ '--share': share } as CSSProperties}
        />
      )}
    </svg>
  );
}
