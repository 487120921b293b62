/** A range of ranks, including `end`. */
export interface Ranks {
  readonly start: number;
  readonly end: number;
}

const SIZE = 50;

/**
 * Returns the first range to load. It starts one rank above the member. For members at the start or
 * the end of the leaderboard, returns the first or last ranks.
 */
export function windowAround(rank: number, total: number): Ranks {
  const within = (one: number) => Math.min(Math.max(one, 1), Math.max(total, 1));
  if (rank <= 1) return { start: 1, end: within(SIZE) };
  if (rank >= total) return { start: within(total - SIZE + 1), end: within(total) };
  return { start: within(rank - 1), end: within(rank + SIZE - 2) };
}

/** Returns the next range above or below another one, or undefined if there is none. */
export function windowBeside(
  { start, end }: Ranks,
  side: 'above' | 'below',
  total: number,
): Ranks | undefined {
  const next =
    side === 'above'
      ? { start: Math.max(start - SIZE, 1), end: start - 1 }
      : { start: end + 1, end: Math.min(end + SIZE, total) };
  return next.start <= next.end ? next : undefined;
}
