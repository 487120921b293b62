/*
 * Lists the heart-rate zones with a bar, a share and a duration for each. Bars are scaled to the
 * longest zone, but percentages to the sum of all zones, so a full bar doesn't mean 100%.
 */
import type { CSSProperties } from 'react';
import { commonTexts } from '#l10n/common.ts';
import { formatPercent } from '#l10n/format.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import type { ZoneTime } from '../heartRateZones.ts';
import css from './ZoneTimes.module.css';

/** Returns a text such as "40% 12 MIN", or only "0%". */
function shareText(time: number, total: number): string {
  // Returning early also avoids dividing 0 by 0 when every zone is empty.
  if (time === 0) return '0%';
  // Times are in microseconds. 59,900,000 gives 59 seconds, and 90,000,000 gives 90 seconds, which
  // rounds to 2 minutes.
  const seconds = Math.floor(time / 1_000_000);
  const duration =
    seconds > 59
      ? `${Math.round(seconds / 60)} ${commonTexts.min}`
      : `${seconds} ${summariesTexts.sec}`;
  return `${formatPercent((time / total) * 100)} ${duration.toUpperCase()}`;
}

/** A bar chart with the time in each heart-rate zone. */
export function ZoneTimes({ zones }: { readonly zones: readonly ZoneTime[] }) {
  const total = zones.reduce((sum, { time }) => sum + time, 0);
  const longest = Math.max(...zones.map(({ time }) => time));
  return (
    <ul className={css.zones}>
      {zones.map(({ zone, time }) => {
        // Zones above 5 reuse the fifth colour.
        const bar = { '--length': time / longest, '--color': `var(--orange${Math.min(zone, 5)})` };
        return (
          <li key={zone} className={css.zone}>
            {summariesTexts.zone(zone)}
            <span className={css.time}>
              {time > 0 && <span className={css.bar} style={bar as CSSProperties} />}
              {shareText(time, total)}
            </span>
          </li>
        );
      })}
    </ul>
  );
}
