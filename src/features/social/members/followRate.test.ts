/*
 * Checks `mayFollow` at fixed times instead of the real clock. Each case gives its follows as
 * pairs of a second and a count, then the second of the next attempt.
 */
import { expect, test } from 'vitest';
import { fromDate, plus, seconds } from '#models/kernel/dateTime.ts';
import { mayFollow } from './followRate.ts';

const start = fromDate(new Date('2026-05-01T12:00:00Z'));
const at = (second: number) => plus(start, seconds(second));
const followsAt = (...times: readonly (readonly [second: number, count: number])[]) =>
  times.flatMap(([second, count]) => Array.from({ length: count }, () => at(second)));

// Periods are counted from the first follow: at second 130 the third minute is still empty, but
// the first three minutes already hold 60.
test.each([
  ['no follows is true', [], 0, true],
  ['29 follows at once is true', followsAt([0, 29]), 59, true],
  ['30 follows at once is false', followsAt([0, 30]), 59, false],
  ['30 follows a minute ago is true', followsAt([0, 30]), 60, true],
  ['60 follows in two minutes is false', followsAt([0, 30], [61, 30]), 130, false],
  ['60 follows in the previous period is true', followsAt([0, 30], [61, 30]), 180, true],
  [
    '250 follows in an hour is false',
    followsAt(...Array.from({ length: 25 }, (_, n) => [n * 100, 10] as const)),
    3_599,
    false,
  ],
])('mayFollow after %s', (_what, follows, second, isAllowed) => {
  expect(mayFollow(follows, at(second))).toBe(isAllowed);
});
