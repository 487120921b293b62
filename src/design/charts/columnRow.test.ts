/*
 * Checks the column sizes and growth times of columnRow with arbitrary data and with worked
 * numbers.
 */
import { expect, test } from 'vitest';
import { testAnyData } from '../../../tests/anyData.ts';
import { columnRow } from './columnRow.ts';

testAnyData((items, size) => columnRow({ values: items.map(({ value }) => value) }, size));

test('columnRow makes the columns narrower when they lack room', () => {
  const rowOf = (count: number, width: number) =>
    columnRow({ values: Array.from({ length: count }, () => 1) }, { width, height: 200 });
  expect(rowOf(4, 400)).toMatchObject({ barWidth: 24, slot: 36 });
  // 12 columns would need 12 * 36 = 432 pixels, so each gets 0.33 * 300 / 12 = 8.25.
  expect(rowOf(12, 300)).toMatchObject({ barWidth: 8.25, slot: 24.75 });
});

test('columnRow starts the columns one after the other, and they grow at the same speed', () => {
  const { columns } = columnRow(
    { values: [50, 100, 0], startDelay: 200 },
    { width: 400, height: 273 },
  );
  // The tallest column gets 273 - 50 - 7 - 16 = 200 pixels.
  expect(columns).toEqual([
    { height: 100, start: 200, growth: 300 },
    { height: 200, start: 207, growth: 600 },
    { height: 0, start: 214, growth: 0 },
  ]);
});
