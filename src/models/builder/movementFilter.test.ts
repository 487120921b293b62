/*
 * Checks that equality and hash of a filter ignore `isNew`, but that equality still depends on
 * `isExclusion`.
 */
import { expect, test } from 'vitest';
import { MovementFilter } from './movementFilter.ts';

test('a chosen filter stays the same when its badge goes', () => {
  const filter = MovementFilter.make({ type: 'accessory', value: 'kestrune', label: 'Kestrune' });
  const asNew = { ...filter, isNew: true };
  expect(MovementFilter.equals(asNew, filter)).toBe(true);
  // Equal filters need equal hashes, or a lookup by hash could miss the chosen one.
  expect(MovementFilter.hash(asNew)).toBe(MovementFilter.hash(filter));
  expect(MovementFilter.equals({ ...asNew, isExclusion: true }, filter)).toBe(false);
});
