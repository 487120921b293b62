import { commonTexts } from '#l10n/common.ts';
import type { UserInfo } from '#models/account/userInfo.ts';

/** Range of the preferred workout duration, in seconds. */
export interface DurationRange {
  readonly min: number;
  readonly max: number;
}

const MINUTE = 60;

/** Converts a stored duration to seconds. Older accounts have minutes. */
const inSeconds = (stored = 0): number => (stored > 99 ? stored : stored * MINUTE);

export function durationRangeOf(member: UserInfo): DurationRange | undefined {
  const min = inSeconds(member.workoutDurationMin);
  const max = inSeconds(member.workoutDurationMax);
  return min < max ? { min, max } : undefined;
}

export const durationRanges: readonly DurationRange[] = [
  { min: 15 * MINUTE, max: 30 * MINUTE },
  { min: 30 * MINUTE, max: 45 * MINUTE },
  { min: 45 * MINUTE, max: 60 * MINUTE },
];

/** Returns a text such as "30-45". */
export const rangeMinutes = ({ min, max }: DurationRange): string =>
  [min, max].map((seconds) => Math.trunc(seconds / MINUTE)).join('-');

/** Returns a text such as "30-45 Min". */
export const durationRangeText = (range: DurationRange): string =>
  `${rangeMinutes(range)} ${commonTexts.min}`;
