/*
 * Pins exact hash values, so a change to the mixing steps, the order of fields or the hash of an
 * unset field shows up as a different number. Record cases go through a throwaway record kind, and
 * the others call `realHash` directly.
 */
import { expect, test } from 'vitest';
import type { Codec } from './codecs.ts';
import { bool, integer, real, text } from './codecs.ts';
import { realHash } from './hash.ts';
import { optional, record } from './record.ts';

/**
 * Field order in `kinds` matters: the record mixes its field hashes in order, so day0 and day1
 * give different results.
 */
const hashOf = (kinds: Readonly<Record<string, Codec<unknown>>>, value: object): number => {
  const kind = record<object>('Sample', kinds);
  return kind.hash(kind.make(value));
};
const days = Object.fromEntries([0, 1, 2, 3, 4, 5, 6].map((day) => [`day${day}`, bool]));
const none = Object.fromEntries(Object.keys(days).map((day) => [day, false]));

test.each([
  [hashOf({ one: bool, other: bool }, { one: true, other: false }), 422_122_158],
  [hashOf(days, none), 165_825_399],
  [hashOf(days, { ...none, day0: true }), 172_507_930],
  [hashOf(days, { ...none, day1: true }), 522_311_623],
  [hashOf({ score: integer, yValue: real }, { score: 1, yValue: 1 }), 299_543_721],
  [hashOf({ score: integer, yValue: real }, { score: 1, yValue: 0.5 }), 54_678_155],
  [hashOf({ unset: optional(text) } as never, {}), 256_171_099],
  [realHash(-1), 0],
  [realHash(-0), 0],
  [realHash(0.5), 1_071_644_672],
  [realHash(Infinity), 1_072_693_248],
])('hash %i is stable', (hash, expected) => {
  expect(hash).toBe(expected);
});
