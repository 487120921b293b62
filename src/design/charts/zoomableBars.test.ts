/*
 * Checks the bar layout and the scroll offset of the zoomable bars as one chain, since offsetAt
 * reads the model that zoomableBars returns. Fixed cases share one chart size, and testAnyData
 * runs both functions on other items and sizes.
 */
import { expect, test } from 'vitest';
import { testAnyData } from '../../../tests/anyData.ts';
import { offsetAt, zoomableBars } from './zoomableBars.ts';

const size = { width: 390, height: 260 };
const layout = (values: readonly number[]) =>
  zoomableBars(
    {
      items: values,
      yValue: (value) => value,
      visibleBarCount: 8.2,
      contentInsets: { left: 24, right: 24 },
      sideInsets: { left: 24 },
    },
    size,
  );

testAnyData((items, { width, height }) => {
  const chart = { items, yValue: ({ value }: { value: number }) => value, visibleBarCount: 5 };
  const model = zoomableBars(chart, { width, height });
  return [model, offsetAt(50, model, width)];
});

// The value 1 scales to 1 / 9,000 of 230 pixels, which is below zero after the room for the value
// is taken off, so the minimum of 5 applies. Zeros stay at 0.
test('zoomableBars fits the thin bars between the margins, and gives the lowest a minimum height', () => {
  const { bars, thinWidth, peak } = layout([1, ...Array.from({ length: 29 }, () => 0), 9_000]);
  expect(bars[0]).toMatchObject({ thinX: 24, thinHeight: 5, wideHeight: 5 });
  expect(bars[1]!.thinHeight).toBe(0);
  expect(bars[30]!.thinX + thinWidth).toBeCloseTo(390 - 24);
  expect(peak).toBe(30);
});

// With 31 bars, 7 of them visible at the end, the largest offset is 31 - 7 = 24 pitches.
test('offsetAt scrolls the last week of a month to the left edge', () => {
  const items = Array.from({ length: 31 }, () => 5);
  const chart = { items, yValue: Number, visibleBarCount: 8.2, lastBarCount: 7 };
  const model = zoomableBars(chart, size);
  expect(offsetAt(size.width, model, size.width) / model.pitch).toBeCloseTo(24);
});

test.each([24, 60, 195, 300, 360])('offsetAt keeps the bar at %d under the finger', (x) => {
  const model = layout(Array.from({ length: 31 }, () => 5));
  const offset = offsetAt(x, model, size.width);
  const nearest = model.bars.reduce((best, bar) =>
    Math.abs(bar.thinX - x) < Math.abs(best.thinX - x) ? bar : best,
  );
  expect(offset / model.pitch).toBeCloseTo(Math.round(offset / model.pitch));
  expect(Math.abs(nearest.wideX - offset - x)).toBeLessThan(model.pitch);
});
