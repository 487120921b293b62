/*
 * Turns a workout summary into pairs of label and text, in the fixed order of volume, work and
 * duration.
 */
import { commonTexts } from '#l10n/common.ts';
import { formatClockDuration, formatPounds, formatWork } from '#l10n/format.ts';
import type { TileWorkoutSummaryData } from '#models/catalogue/tile.ts';

interface Figure {
  readonly label: string;
  readonly value: string;
}

/** Returns the results of a workout as texts. Zero values are left out. */
export function todayFigures({ volume = 0, work = 0, duration = 0 }: TileWorkoutSummaryData) {
  // A value below 1 becomes false and is filtered out, so 0.4 is treated like a missing value,
  // which defaults to 0.
  const figures: (Figure | false)[] = [
    volume >= 1 && { label: commonTexts.volume, value: formatPounds(volume) },
    work >= 1 && { label: commonTexts.work, value: formatWork(work) },
    duration >= 1 && { label: commonTexts.duration, value: formatClockDuration(duration) },
  ];
  return figures.filter((figure) => figure !== false);
}
