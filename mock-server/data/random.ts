import { hashText } from '#models/kernel/hash.ts';

/** Pseudo-random numbers. The same seed always results in the same numbers. */
export interface Random {
  /** Returns a number from 0 (inclusive) to 1 (exclusive). */
  next(): number;
  /** Returns an integer in this range, including both ends. */
  between(min: number, max: number): number;
  pick<T>(values: readonly T[]): T;
  /** Returns several different values in their original order. */
  some<T>(values: readonly T[], count: number): readonly T[];
}

export function randomFrom(seed: string): Random {
  let state = hashText(seed);
  // The "mulberry32" algorithm, which is good enough for sample data.
  const next = (): number => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  const between = (min: number, max: number) => min + Math.floor(next() * (max - min + 1));
  return {
    next,
    between,
    pick: (values) => values[between(0, values.length - 1)]!,
    some(values, count) {
      let wanted = Math.min(count, values.length);
      return values.filter((_, index) => {
        const isTaken = next() < wanted / (values.length - index);
        if (isTaken) wanted -= 1;
        return isTaken;
      });
    },
  };
}
