import type { CSSProperties, ReactNode } from 'react';
import { useId, useRef } from 'react';
import { goalsTexts } from '#l10n/goals.ts';
import { useSize } from '../measure/useSize.ts';
import type { GoalScore } from './goalArcs.ts';
import { goalArcs, tickDashes } from './goalArcs.ts';
import css from './GoalRing.module.css';

interface GoalRingProps extends GoalScore {
  readonly kind: 'focusArea' | 'interest' | 'other';
  /** Animates the ring from empty to its value. */
  readonly animate?: boolean | undefined;
  /** Shown in the center of the ring. */
  readonly children?: ReactNode;
}

const STROKE = 20;
/** Distance from the center of the stroke to the text inside the ring, in pixels. */
const TEXT_INSET = 12;

interface ArcProps {
  readonly radius: number;
  /** Length from the top, as a fraction of the circle. */
  readonly length: number;
  readonly className: string;
}

const Arc = ({ radius, length, className }: ArcProps) => (
  <circle
    r={radius}
    pathLength={1}
    className={`${css.arc} ${className}`}
    style={{ '--length': length } as CSSProperties}
  />
);

interface InnerTextProps {
  readonly radius: number;
  readonly children: string;
}

/** A text along the inside of the ring, centered at the top. */
function InnerText({ radius, children }: InnerTextProps) {
  const line = useId();
  return (
    <>
      <path id={line} d={`M0 ${radius}A${radius} ${radius} 0 1 1 0.01 ${radius}`} />
      <text className={css.text}>
        <textPath href={`#${line}`} startOffset="50%">
          {children}
        </textPath>
      </text>
    </>
  );
}

/** A ring that shows the progress towards a weekly target. It is as wide as its parent. */
export function GoalRing({ kind, animate = false, children, ...scored }: GoalRingProps) {
  const mask = useId();
  const box = useRef<HTMLDivElement>(null);
  const { width = 0 } = useSize(box) ?? {};
  const radius = Math.max(width - STROKE, 0) / 2;
  const { progress, target, tickCount, isReached, isExceeded } = goalArcs(scored);
  const { weeklyTargetExceeded, weeklyTargetReached } = goalsTexts;
  return (
    <div ref={box} className={`${css.box} ${css[kind]}`}>
      <svg
        aria-hidden={!isReached}
        viewBox={`${-width / 2} ${-width / 2} ${width} ${width}`}
        strokeWidth={STROKE}
        className={css.ring}
      >
        <circle r={radius} className={css.track} />
        <mask id={mask} maskUnits="userSpaceOnUse" x="-50%" y="-50%" width="100%" height="100%">
          <Arc
            radius={radius}
            length={progress}
            className={`${css.shown} ${animate ? css.growing : ''}`}
          />
        </mask>
        <g mask={`url(#${mask})`}>
          <Arc radius={radius} length={1} className={css.beyond!} />
          {!isExceeded && <Arc radius={radius} length={target} className={css.main!} />}
        </g>
        {!isExceeded && (
          <circle
            r={radius}
            pathLength={1}
            strokeDasharray={tickDashes(tickCount)}
            className={css.ticks}
          />
        )}
        {isReached && (
          <InnerText radius={Math.max(radius - TEXT_INSET, 0)}>
            {isExceeded ? weeklyTargetExceeded : weeklyTargetReached}
          </InnerText>
        )}
      </svg>
      <div className={css.middle}>{children}</div>
    </div>
  );
}
