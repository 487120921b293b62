/*
 * Checks the heart rate layout by plain numbers, without rendering anything. The axis range is
 * tested alone, while the bars come from a chart with a known size and two segments, so that each
 * expected second and zone can be worked out by hand.
 */
import { expect, test } from 'vitest';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { testAnyData } from '../../../tests/anyData.ts';
import { heartRate, heartRateRange } from './heartRate.ts';

// The limits lie strictly outside the values: 100 to 150 becomes 50 to 200, because a value on a
// multiple of 50 still gets a whole step of room. An empty list must also give a range with a
// height.
test.each([
  [
    [62, 148],
    [50, 150],
  ],
  [
    [100, 150],
    [50, 200],
  ],
  [[120], [100, 150]],
  [[], [-50, 50]],
])('heartRateRange of %j is %j', (heartRates, range) => {
  expect(heartRateRange(heartRates)).toEqual(range);
});

/**
 * Timestamps count in microseconds, which the layout divides by 1,000,000 again for `seconds`.
 */
const second = (count: number) => (1e6 * count) as DateTime;

// The only segment ends at the last item. Without items it has no length, and the layout must then
// return no bars.
testAnyData((items, size) =>
  heartRate(
    {
      samples: items.map(({ at, value }) => ({
        timestamp: second(at),
        heartRate: value,
        isStalled: false,
      })),
      segments: [{ start: second(0), end: second(items.at(-1)?.at ?? 0) }],
    },
    size,
  ),
);

/** Returns the bars of a chart that has room for ten bars of one minute each. */
const barsOf = (samples: readonly [seconds: number, heartRate: number][]) =>
  heartRate(
    {
      samples: samples.map(([at, value]) => ({
        timestamp: second(at),
        heartRate: value,
        isStalled: false,
      })),
      segments: [
        { start: second(0), end: second(100) },
        { start: second(200), end: second(600) },
      ],
      zoneBoundaries: [95, 114, 133, 152, 171],
    },
    { width: 31 + 62, height: 170 },
  ).bars;

test('heartRate groups the samples of each minute in one bar, and leaves out minutes without samples', () => {
  // The 600 seconds are split into ten intervals that include their end: 60 falls into the first,
  // 61 into the second. The sample at -5 is moved into the first, and the one at 601 is dropped.
  const bars = barsOf([
    [-5, 100],
    [10, 110],
    [60, 120],
    [61, 130],
    [500, 180],
    [601, 90],
  ]);
  // Seconds are the middle of the interval, so index 8 gives 8.5 * 60 = 510. The highest value
  // decides the zone: 120 first fits under 133, at index 2, and 180 exceeds all five boundaries,
  // which gives 5.
  expect(bars.map(({ highest, seconds, zone }) => [seconds, highest, zone])).toEqual([
    [30, 120, 2],
    [90, 130, 2],
    [510, 180, 5],
  ]);
});

test('heartRate gives the bar of a single sample a minimum height', () => {
  // Lowest and highest are equal here, so the whole height comes from the minimum, half of it
  // added above and half below.
  const [bar] = barsOf([[10, 110]]);
  expect(bar!.bottom - bar!.y).toBe(4);
});
