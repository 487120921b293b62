/** Ranks, the last one included. */
export interface Ranks {
  readonly start: number;
  readonly end: number;
}

const SIZE = 50;

/** The ranks to begin with: that above the member, theirs and those below; else the first or last ones. */
export function windowAround(rank: number, total: number): Ranks {
  const within = (one: number) => Math.min(Math.max(one, 1), Math.max(total, 1));
  if (rank <= 1) return { start: 1, end: within(SIZE) };
  if (rank >= total) return { start: within(total - SIZE + 1), end: within(total) };
  return { start: within(rank - 1), end: within(rank + SIZE - 2) };
}

/** The ranks next to some, if there are any. */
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
