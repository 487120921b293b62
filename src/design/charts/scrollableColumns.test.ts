/*
 * Checks a chart of columns that scrolls sideways: how many columns fit, and how much room is left
 * for labels and for the bubble above a record. `layout` creates items with the values 100, 101
 * and so on, the newest first, so a higher index is an older column further to the left.
 */
import { expect, test } from 'vitest';
import { measureText, testAnyData } from '../../../tests/anyData.ts';
import { scrollableColumns } from './scrollableColumns.ts';

testAnyData((items, size) =>
  scrollableColumns(
    {
      items,
      yValue: ({ value }) => value,
      labelText: String,
      titleText: String,
      valueLabelText: String,
      tickLabelText: String,
    },
    size,
    measureText,
  ),
);

const size = { width: 327, height: 213 };
const layout = (count: number, more = {}) =>
  scrollableColumns(
    {
      items: Array.from({ length: count }, (_, index) => 100 + index),
      yValue: (value) => value,
      labelText: () => '12/5',
      titleText: () => 'Dec 30',
      valueLabelText: (value) => `${value} lbs`,
      tickLabelText: String,
      ...more,
    },
    size,
    measureText,
  );

test('scrollableColumns places the newest column at the right, and cuts off one to show that there are more', () => {
  const { plot, columns, barWidth, contentWidth } = layout(40);
  expect(columns[0]!.x).toBeGreaterThan(columns[1]!.x);
  // The left edge of the visible part when the chart is scrolled all the way to the right.
  const cut = contentWidth - plot.width;
  const visible = columns.filter(({ x }) => x >= cut);
  // The columns run from right to left, so the one after the visible ones is the one that the edge
  // cuts. Between a quarter and three quarters of its bar must be hidden.
  const half = columns[visible.length]!;
  expect(visible).toHaveLength(9);
  expect(cut - half.x).toBeGreaterThan(barWidth / 4);
  expect(cut - half.x).toBeLessThan((3 * barWidth) / 4);
});

test.each([1, 3, 9])('scrollableColumns fits %d columns without scrolling', (count) => {
  const { contentWidth, plot, columns } = layout(count);
  expect(contentWidth).toBeLessThanOrEqual(plot.width + 1);
  expect(columns.at(-1)!.x).toBeGreaterThanOrEqual(5);
});

test('scrollableColumns leaves room for the whole label of the newest column', () => {
  const text = 'SEPTEMBER 2026';
  const { columns, barWidth, contentWidth } = layout(40, { barWidth: 18, labelText: () => text });
  const middle = columns[0]!.x + barWidth / 2;
  // The label is centered on its bar, so half of its width has to fit between the middle of the
  // bar and the right end.
  expect(contentWidth - middle).toBeGreaterThan(0.9 * (measureText(text, 'textStyle').width / 2));
});

test('scrollableColumns leaves room for a bubble above a record', () => {
  // The columns only reach 139, so the record of 500 alone decides how high the axis goes.
  const { guides, plot } = layout(40, { reference: { value: 500, label: 'PR' } });
  const [record] = guides.dotted!;
  expect(record!.from[1] - plot.top).toBeGreaterThanOrEqual(52);
});

test.each([
  [
    'only at the oldest of the columns that share it',
    (value: number) => `${Math.floor(value / 4)}`,
    [3, 7, 11],
  ],
  ['only if it does not overlap a newer one', (value: number) => `12/${value}`, [0, 2, 4]],
])('scrollableColumns shows a label %s', (_, labelText, labeled) => {
  // The keys are in the order of insertion, newest first. The values 100 to 103 all have the label
  // 25 in the first case, so it is shown at index 3, the oldest of them.
  expect([...layout(12, { labelText }).labeled.keys()].slice(0, 3)).toEqual(labeled);
});
