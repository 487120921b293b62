import type { Point } from '#models/size.ts';

export type ChevronDirection = 'down' | 'right' | 'left';

interface Chevron extends Point {
  readonly opacity: number;
}

/** From the ring's middle to its first chevron, and from one to the next. */
const START = 29.28;
const STEP = 11;

const placeOf: Readonly<Record<ChevronDirection, (from: Point, shift: number) => Point>> = {
  left: ({ x, y }, shift) => ({ x: x - START + shift, y: y - 8 }),
  right: ({ x, y }, shift) => ({ x: x + START - shift, y: y + 8 }),
  down: ({ x, y }, shift) => ({ x: x - 8, y: y + START + shift }),
};

/** Three that appear one after the other, drift a little, and fade out together; `t` goes from 0 to 1. */
export const cueChevrons = (
  anchor: Point,
  direction: ChevronDirection,
  t: number,
): readonly Chevron[] =>
  [0, 0.25, 0.5].map((shownAt, at) => ({
    ...placeOf[direction](anchor, (t < 0.25 ? 8 * t : 2) + STEP * at),
    opacity: t > 0.7 ? 1 - t : t < shownAt ? t / shownAt : 1,
  }));

/** A cue comes and goes within its second. */
export const cueOpacity = (t: number): number =>
  Math.min(Math.max(Math.min(t / 0.2, (1 - t) / 0.2), 0), 1);
