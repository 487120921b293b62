/** Of a turn: a tick, and the way from one to the next. */
const TICK = 0.0023;
const PITCH = 0.00575;

export interface GoalScore {
  readonly score: number;
  /** With it the ring is full. */
  readonly rangeTop: number;
  /** From here on the target is reached; unless given, at five sixths of the ring. */
  readonly rangeBottom?: number | undefined;
}

const shareOf = (value: number, whole: number): number =>
  whole > 0 ? Math.min(Math.max(value / whole, 0), 1) || 0 : 0;

/** How the ring of a weekly target is filled, in shares of a turn. */
export function goalArcs({ score, rangeTop, rangeBottom }: GoalScore) {
  const progress = shareOf(score, rangeTop);
  const target = shareOf(rangeBottom ?? Math.trunc(0.833 * rangeTop), rangeTop);
  return {
    progress,
    target,
    /** Fill the way from the target to the top. */
    tickCount: Math.trunc((1 - target) / PITCH),
    isReached: progress > 0 && progress >= target,
    isExceeded: rangeTop > 0 && score > rangeTop,
  };
}

/** Ticks against the clock, from the top, as the dashes of a circle. */
export const tickDashes = (count: number): string =>
  `0 ${TICK} ${`${TICK} ${PITCH - TICK} `.repeat(count)}0 1`;
