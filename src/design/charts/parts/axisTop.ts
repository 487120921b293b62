import { clamp } from './plot.ts';

/** Where a column chart's axis ends, so that `room` pixels stay free above the highest of its columns. */
export const topWithRoom = (highest: number, height: number, room: number): number =>
  highest * clamp(height / (height - room), 1, 4);

/** The next round number: 347 leads to 350, 12,345 to 12,400. */
export function niceCeiling(top: number): number {
  const digits = Math.floor(Math.log10(Math.max(Math.round(top), 1))) + 1;
  const step = 10 ** Math.max(digits - (top > 10_000 ? 3 : 2), 0);
  return Math.ceil(top / step) * step;
}

/** The next number that three equal steps of whole numbers lead to. */
export function tickMultipleCeiling(top: number): number {
  const step = top > 2_000 ? 3_000 : 3;
  return Math.ceil(top / step) * step;
}

/** An axis from 0 needs an end above it, whatever the values are. */
export const axisTop = (top: number): number => (top > 0 ? Math.min(top, Number.MAX_VALUE) : 1);
