import { hashText } from '#models/kernel/hash.ts';

/** Invented numbers that are the same at every start: each seed has a sequence of its own. */
export interface Random {
  /** From 0 up to, but not including, 1. */
  next(): number;
  /** A whole number, both ends included. */
  between(least: number, most: number): number;
  pick<T>(values: readonly T[]): T;
  /** Several different ones, in the order in which they stand. */
  some<T>(values: readonly T[], count: number): readonly T[];
}

export function randomFrom(seed: string): Random {
  let state = hashText(seed);
  // "mulberry32": 32 bits of state, good enough for samples.
  const next = (): number => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  const between = (least: number, most: number) => least + Math.floor(next() * (most - least + 1));
  return {
    next,
    between,
    pick: (values) => values[between(0, values.length - 1)]!,
    some(values, count) {
      let wanted = Math.min(count, values.length);
      return values.filter((_, at) => {
        const isTaken = next() < wanted / (values.length - at);
        if (isTaken) wanted -= 1;
        return isTaken;
      });
    },
  };
}
