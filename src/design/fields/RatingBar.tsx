import { Star } from 'lucide';
import type { PointerEvent } from 'react';
import { useId } from 'react';
import { commonTexts } from '#l10n/common.ts';
import { Icon } from '../images/Icon.tsx';
import css from './RatingBar.module.css';

const marks = [1, 2, 3, 4, 5];

/** The mark below a finger or a pressed mouse; the nearest, beside them. */
function markAt({ clientX, currentTarget: bar }: PointerEvent): number {
  const { left, width } = bar.getBoundingClientRect();
  const way = (clientX - left) / width;
  const part = getComputedStyle(bar).direction === 'rtl' ? 1 - way : way;
  return Math.max(1, Math.min(Math.ceil(part * marks.length), marks.length));
}

interface RatingBarProps {
  /** What a screen reader calls it. */
  readonly label: string;
  /** From 1 to 5; nothing before the member has chosen. */
  readonly rating: number | undefined;
  /** Called with each tap, and while a finger is drawn across. Without it the rating is only shown. */
  readonly onChange?: ((rating: number) => void) | undefined;
  /** Stars, unless they are digits. */
  readonly marks?: 'stars' | 'digits' | undefined;
}

/** Five marks, of which all up to the rating are filled. */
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
