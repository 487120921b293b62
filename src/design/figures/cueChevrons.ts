import type { Point } from '#models/size.ts';

export type ChevronDirection = 'down' | 'right' | 'left';

interface Chevron extends Point {
  readonly opacity: number;
}

/**
 * Distance from the center of the ring to the first chevron, in pixels. `STEP` is the distance from
 * one chevron to the next.
 */
const START = 29.28;
const STEP = 11;

const placeOf: Readonly<Record<ChevronDirection, (from: Point, shift: number) => Point>> = {
  left: ({ x, y }, shift) => ({ x: x - START + shift, y: y - 8 }),
  right: ({ x, y }, shift) => ({ x: x + START - shift, y: y + 8 }),
  down: ({ x, y }, shift) => ({ x: x - 8, y: y + START + shift }),
};

/**
 * Returns three chevrons that appear one after the other, move a little, and fade out together. `t`
 * is the progress from 0 to 1.
 */
export const cueChevrons = (
  anchor: Point,
  direction: ChevronDirection,
  t: number,
): readonly Chevron[] =>
  [0, 0.25, 0.5].map((shownAt, index) => ({
    ...placeOf[direction](anchor, (t < 0.25 ? 8 * t : 2) + STEP * index),
    opacity: t > 0.7 ? 1 - t : t < shownAt ? t / shownAt : 1,
  }));

/** Returns the opacity of a cue, which fades in and out. */
export const cueOpacity = (t: number): number =>
  Math.min(Math.max(Math.min(t / 0.2, (1 - t) / 0.2), 0), 1);
