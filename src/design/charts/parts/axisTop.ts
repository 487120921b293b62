import { clamp } from './plot.ts';

/** Returns the top value of an axis that leaves `room` pixels free above the highest column. */
export const topWithRoom = (highest: number, height: number, room: number): number =>
  highest * clamp(height / (height - room), 1, 4);

/** Rounds up to the next round number: 347 to 350, and 12,345 to 12,400. */
export function niceCeiling(top: number): number {
  const digits = Math.floor(Math.log10(Math.max(Math.round(top), 1))) + 1;
  const step = 10 ** Math.max(digits - (top > 10_000 ? 3 : 2), 0);
  return Math.ceil(top / step) * step;
}

/** Rounds up to a number that can be divided into three equal, whole steps. */
export function tickMultipleCeiling(top: number): number {
  const step = top > 2_000 ? 3_000 : 3;
  return Math.ceil(top / step) * step;
}

/** Returns a valid end for an axis that starts at 0: positive and finite. */
export const axisTop = (top: number): number => (top > 0 ? Math.min(top, Number.MAX_VALUE) : 1);
