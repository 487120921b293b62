/**
 * Width of a tick, as a fraction of the circle. `PITCH` is the distance from one tick to the next.
 */
const TICK = 0.0023;
const PITCH = 0.00575;

export interface GoalScore {
  readonly score: number;
  /** The score that fills the whole ring. */
  readonly rangeTop: number;
  /** The score that reaches the target. Defaults to five sixths of the ring. */
  readonly rangeBottom?: number | undefined;
}

const shareOf = (value: number, whole: number): number =>
  whole > 0 ? Math.min(Math.max(value / whole, 0), 1) || 0 : 0;

/** Calculates the parts of the ring for a weekly target, as fractions of the circle. */
export function goalArcs({ score, rangeTop, rangeBottom }: GoalScore) {
  const progress = shareOf(score, rangeTop);
  const target = shareOf(rangeBottom ?? Math.trunc(0.833 * rangeTop), rangeTop);
  return {
    progress,
    target,
    /** Number of ticks between the target and the top. */
    tickCount: Math.trunc((1 - target) / PITCH),
    isReached: progress > 0 && progress >= target,
    isExceeded: rangeTop > 0 && score > rangeTop,
  };
}

/** Returns a `stroke-dasharray` with ticks that run counterclockwise from the top. */
export const tickDashes = (count: number): string =>
  `0 ${TICK} ${`${TICK} ${PITCH - TICK} `.repeat(count)}0 1`;
