/*
 * Checks the color math and the palette without a browser or worker. The difference formula is
 * compared with reference values, and `computePalette` gets hand-made pixels whose counts are
 * known, so that order, filter and merging can be read from the result.
 */
import { expect, test } from 'vitest';
import type { Rgb } from './labColor.ts';
import { ciede2000, isNearBlack, labFromRgb } from './labColor.ts';
import { computePalette } from './palette.ts';

/** Test data that was published with the formula. */
test.each([
  [[50, 2.6772, -79.7751], [50, 0, -82.7485], 2.0425],
  [[50, 2.5, 0], [50, 0, -2.5], 4.3065],
  [[60.2574, -34.0099, 36.2677], [60.4626, -34.1751, 39.4387], 1.2644],
  [[22.7233, 20.0904, -46.694], [23.0331, 14.973, -42.5619], 2.0373],
  [[2.0776, 0.0795, -1.135], [0.9033, -0.0636, -0.5514], 0.9082],
])('ciede2000 returns the difference between %o and %o: %d', (first, second, difference) => {
  const lab = ([L, a, b]: readonly number[]) => ({ L: L!, a: a!, b: b! });
  // The reference values have four decimals, so the result must agree to within 0.00005.
  expect(ciede2000(lab(first), lab(second))).toBeCloseTo(difference, 4);
});

test('labFromRgb returns 100 as the lightness of white, and isNearBlack is true for dark gray only', () => {
  expect(labFromRgb(255, 255, 255).L).toBeCloseTo(100);
  expect(isNearBlack([38, 38, 38])).toBe(true);
  expect(isNearBlack([128, 128, 128])).toBe(false);
});

/**
 * Repeats each color `count` times as four bytes. Alpha is 255, because `computePalette` skips
 * pixels with an alpha below 128.
 */
const pixelsOf = (colors: readonly (readonly [color: Rgb, count: number])[]) =>
  Uint8ClampedArray.from(
    colors.flatMap(([color, count]) => Array.from({ length: count }, () => [...color, 255]).flat()),
  );

const red: Rgb = [200, 20, 20];
const blue: Rgb = [30, 40, 220];
const white: Rgb = [255, 255, 255];

// In the last case the filter drops white, and the single place goes to blue. The 20 red pixels
// are added to its 30, which gives 50, while its color stays unmixed.
test.each([
  { isFiltered: false, maximumColorCount: 16, colors: [white, blue, red], dominant: 50 },
  { isFiltered: true, maximumColorCount: 16, colors: [blue, red], dominant: 30 },
  { isFiltered: true, maximumColorCount: 1, colors: [blue], dominant: 50 },
])(
  'computePalette returns the most common colors first: $colors',
  ({ colors, dominant, ...options }) => {
    const pixels = pixelsOf([
      [red, 20],
      [white, 50],
      [blue, 30],
    ]);
    const palette = computePalette({ pixels, ...options });
    expect(palette.map(({ color }) => color)).toEqual(colors);
    expect(palette[0]!.population).toBe(dominant);
  },
);
