import { Star } from 'lucide';
import type { PointerEvent } from 'react';
import { useId } from 'react';
import { commonTexts } from '#l10n/common.ts';
import { Icon } from '../images/Icon.tsx';
import css from './RatingBar.module.css';

const marks = [1, 2, 3, 4, 5];

/** Returns the mark at the pointer, or the nearest one. */
function markAt({ clientX, currentTarget: bar }: PointerEvent): number {
  const { left, width } = bar.getBoundingClientRect();
  const ratio = (clientX - left) / width;
  const part = getComputedStyle(bar).direction === 'rtl' ? 1 - ratio : ratio;
  return Math.max(1, Math.min(Math.ceil(part * marks.length), marks.length));
}

interface RatingBarProps {
  /** Name for screen readers. */
  readonly label: string;
  /** Number of stars, from 1 to 5. Undefined before the member has chosen. */
  readonly rating: number | undefined;
  /**
   * Called for each tap, and for each mark that a drag reaches. Without it, the rating is
   * read-only.
   */
  readonly onChange?: ((rating: number) => void) | undefined;
  /** Defaults to stars. */
  readonly marks?: 'stars' | 'digits' | undefined;
}

/** Five stars or digits, which are filled up to the rating. */
export function RatingBar({ label, rating = 0, onChange, marks: look = 'stars' }: RatingBarProps) {
  const name = useId();
  const chosen = Math.ceil(rating);
  const drag = (event: PointerEvent) => {
    const mark = markAt(event);
    if (event.buttons === 1 && mark !== chosen) onChange?.(mark);
  };
  return (
    <fieldset aria-label={label} disabled={!onChange} className={css.bar} onPointerMove={drag}>
      {marks.map((mark) => (
        <label key={mark} className={`${css.mark} ${mark <= chosen ? css.filled : ''}`}>
          <input
            type="radio"
            name={name}
            aria-label={look === 'stars' ? commonTexts.numStars(mark) : String(mark)}
            checked={mark === chosen}
            onChange={() => onChange?.(mark)}
          />
          {look === 'stars' ? (
            <Icon of={Star} size={40} className={css.star} />
          ) : (
            <span className={css.digit} aria-hidden>
              {mark}
            </span>
          )}
        </label>
      ))}
    </fieldset>
  );
}
