import { Check } from 'lucide';
import type { CSSProperties, ReactNode } from 'react';
import { useState } from 'react';
import { Icon } from '#design/images/Icon.tsx';
import css from './ChallengeProgressRing.module.css';

interface ChallengeProgressRingProps {
  /** Number of completed segments. */
  readonly filled: number;
  readonly segments?: number | undefined;
  readonly isLarge?: boolean | undefined;
  /** Also animates the segments when the ring appears, not only when `filled` increases. */
  readonly isAnimated?: boolean | undefined;
  /** Replaces the checkmark. */
  readonly children?: ReactNode;
}

/** A ring with a segment for each step of a challenge. New segments fill one after the other. */
export function ChallengeProgressRing({
  filled,
  segments = 8,
  isLarge = false,
  isAnimated = false,
  children = <Icon of={Check} className={css.tick} />,
}: ChallengeProgressRingProps) {
  const [seen, setSeen] = useState({ filled, before: isAnimated ? 0 : filled });
  if (seen.filled !== filled) setSeen({ filled, before: seen.filled });
  const circle = { cx: 54, cy: 54, r: 50.5, pathLength: 360 };
  return (
    <span
      aria-hidden
      className={`${css.ring} ${isLarge ? css.large : ''}`}
      style={{ '--segment': (0.925 * 360) / segments } as CSSProperties}
    >
      <svg aria-hidden viewBox="0 0 108 108" className={css.segments}>
        {Array.from({ length: segments }, (_, index) => (
          <g key={index} transform={`rotate(${(index * 360) / segments - 90} 54 54)`}>
            <circle {...circle} className={css.track} />
            {index < filled && (
              <circle
                {...circle}
                className={`${css.filled} ${index < seen.before ? '' : css.new}`}
                style={{ '--at': index - seen.before } as CSSProperties}
              />
            )}
          </g>
        ))}
      </svg>
      {children}
    </span>
  );
}
