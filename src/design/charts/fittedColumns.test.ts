/*
 * Checks the spacing, axis and labels of fittedColumns, with arbitrary data and in a fixed size of
 * 327 by 250.
 */
import { expect, test } from 'vitest';
import { measureText, testAnyData } from '../../../tests/anyData.ts';
import { fittedColumns } from './fittedColumns.ts';

testAnyData((items, size) =>
  fittedColumns(
    { items, yValue: ({ value }) => value, labelText: String, tickLabelText: String },
    size,
    measureText,
  ),
);

/**
 * Passing unitLabel matters, because the axis has no ticks without it.
 */
const layout = (values: readonly number[], more = {}) =>
  fittedColumns(
    {
      items: values,
      yValue: (value) => value,
      labelText: () => 'Mon',
      tickLabelText: String,
      unitLabel: 'LBS',
      ...more,
    },
    { width: 327, height: 250 },
    measureText,
  );
const ticks = (values: readonly number[], more = {}) =>
  layout(values, more).guides.labels.map(({ text }) => text);

test.each([1, 2, 7, 12, 31])(
  'fittedColumns leaves gaps between %d columns, and equal margins',
  (count) => {
    const { plot, columns, barWidth } = layout(Array.from({ length: count }, () => 5));
    const ends = [columns[0]!.x, plot.width - columns.at(-1)!.x - barWidth];
    expect(ends[0]).toBeCloseTo(ends[1]!);
    const pitches = columns.slice(1).map(({ x }, index) => x - columns[index]!.x);
    // A single column has no pitches, and the minimum of nothing is Infinity, so that case passes
    // here and only its margins are tested.
    expect(Math.min(...pitches)).toBeGreaterThan(barWidth);
  },
);

test('fittedColumns ends the axis at a round number or at customTop, and hides it if all values are 0', () => {
  // Labels run from the top down, with the unit last.
  expect(ticks([2_500, 0])).toEqual(['6000', '4000', '2000', '0', 'LBS']);
  expect(ticks([50, 10], { customTop: () => 90 })).toEqual(['90', '60', '30', '0', 'LBS']);
  expect(ticks([0, 0])).toEqual([]);
});

test('fittedColumns leaves out labels that would overlap, unless labeledIndices has them', () => {
  const many = Array.from({ length: 31 }, () => 5);
  expect(layout(many).labeled.size).toBeLessThan(16);
  // Given indices replace the automatic choice entirely, even for neighbors that would overlap.
  expect([...layout(many, { labeledIndices: [0, 1] }).labeled]).toEqual([0, 1]);
});
