import { Check } from 'lucide';
import type { CSSProperties } from 'react';
import { Icon } from '#design/images/Icon.tsx';
import css from './ChallengeProgressRing.module.css';

const SEGMENTS = 8;

interface ChallengeProgressRingProps {
  /** How many of its eight segments are done. */
  readonly filled: number;
  readonly isLarge?: boolean | undefined;
  /** Lets them fill one after the other. */
  readonly isAnimated?: boolean | undefined;
}

/** A tick within eight segments, as an ornament. */
export const ChallengeProgressRing = ({
  filled,
  isLarge = false,
  isAnimated = false,
}: ChallengeProgressRingProps) => (
  <span aria-hidden className={`${css.ring} ${isLarge ? css.large : ''}`}>
    <svg viewBox="0 0 108 108" className={css.segments}>
      {Array.from({ length: SEGMENTS }, (_, at) => (
        <g key={at} transform={`rotate(${(at * 360) / SEGMENTS - 88} 54 54)`}>
          <circle cx={54} cy={54} r={51} pathLength={360} className={css.track} />
          {at < filled && (
            <circle
              cx={54}
              cy={54}
              r={51}
              pathLength={360}
              className={`${css.filled} ${isAnimated ? css.animated : ''}`}
              style={{ '--at': at } as CSSProperties}
            />
          )}
        </g>
      ))}
    </svg>
    <Icon of={Check} className={css.tick} />
  </span>
);
