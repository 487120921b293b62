import { commonTexts } from '#l10n/common.ts';
import { formatClockDuration } from '#l10n/format.ts';
import css from './RestClock.module.css';

/** The time that is left of a rest, over rings that breathe slowly. */
export const RestClock = ({ remainingMs }: { readonly remainingMs: number }) => (
  <div role="timer" className={css.clock}>
    <span className={css.time}>{formatClockDuration(remainingMs / 1_000)}</span>
    <span className={css.label}>{commonTexts.rest}</span>
  </div>
);
