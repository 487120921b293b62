import { commonTexts } from '#l10n/common.ts';
import { formatWholeNumber } from '#l10n/formatWholeNumber.ts';
import { homeTexts } from '#l10n/home.ts';
import type { TileWorkoutSummaryData } from '#models/catalogue/tile.ts';

interface Figure {
  readonly label: string;
  readonly value: string;
}

const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** "45:07", and "1:02:05" from an hour on. */
function clockText(seconds: number): string {
  const hours = Math.floor(seconds / 3_600);
  const minutes = Math.floor(seconds / 60) % 60;
  const rest = twoDigits(Math.floor(seconds % 60));
  return hours > 0 ? `${hours}:${twoDigits(minutes)}:${rest}` : `${minutes}:${rest}`;
}

const workText = (joules: number): string =>
  joules > 999
    ? `${formatWholeNumber(joules / 1_000)} ${commonTexts.kJ}`
    : `${formatWholeNumber(joules)} ${commonTexts.j}`;

/** What a workout came to. A figure that is nothing is left out. */
export function todayFigures({ volume = 0, work = 0, duration = 0 }: TileWorkoutSummaryData) {
  const figures: (Figure | false)[] = [
    volume >= 1 && {
      label: commonTexts.volume,
      value: homeTexts.weightInLbs(formatWholeNumber(volume)),
    },
    work >= 1 && { label: commonTexts.work, value: workText(work) },
    duration >= 1 && { label: commonTexts.duration, value: clockText(duration) },
  ];
  return figures.filter((figure) => figure !== false);
}
