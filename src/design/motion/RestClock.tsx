import { commonTexts } from '#l10n/common.ts';
import { formatClockDuration } from '#l10n/format.ts';
import css from './RestClock.module.css';

/** Shows the remaining time of a rest, above slowly pulsing rings. */
export const RestClock = ({ remainingMs }: { readonly remainingMs: number }) => (
  <div role="timer" className={css.clock}>
    <span className={css.time}>{formatClockDuration(remainingMs / 1_000)}</span>
    <span className={css.label}>{commonTexts.rest}</span>
  </div>
);
