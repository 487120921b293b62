import type { CSSProperties } from 'react';
import css from './ProgressRing.module.css';

interface ProgressRingProps {
  /** Of one. Beyond it the ring is full; what isn't known yet leaves it empty. */
  readonly progress: number | undefined;
  /** Of its sides, in pixels. */
  readonly size: number;
  /** For a page. The thin one is for pictures and other dark grounds. */
  readonly thick?: boolean | undefined;
  /** What it says; without it, the words beside it say all. */
  readonly label?: string | undefined;
}

/** Fills up when it appears, and follows what it is told. */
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
