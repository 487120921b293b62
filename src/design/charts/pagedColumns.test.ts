/*
 * Checks where grouped columns and their names are placed, using numbers as items. Expected
 * positions are derived from the returned columns and bar width, so the tests depend on the
 * spacing and not on the exact width of a bar.
 */
import { expect, test } from 'vitest';
import { measureText, testAnyData } from '../../../tests/anyData.ts';
import { pagedColumns } from './pagedColumns.ts';

const texts = {
  titleText: () => '1/12',
  valueLabelText: (value: number) => `${value} lbs`,
  tickLabelText: String,
  tickCount: 5,
};

testAnyData((items, size) =>
  pagedColumns(
    { ...texts, series: new Map([['WEEK 1', items]]), yValue: ({ value }) => value },
    size,
    measureText,
  ),
);

/**
 * Each argument is one group. Names count the arguments, so an empty group still uses up its
 * number.
 */
const layout = (...weeks: readonly (readonly number[])[]) =>
  pagedColumns(
    {
      ...texts,
      series: new Map(weeks.map((values, index) => [`WEEK ${index + 1}`, values])),
      yValue: (value) => value,
    },
    { width: 327, height: 225 },
    measureText,
  );

test('pagedColumns adds a gap before each later group, but none for an empty one', () => {
  const { columns, barWidth } = layout([1], [], [2, 3, 4], [5]);
  // `slice(1)` shifts the indexes by one, so `columns[index]` is the column before `x`. Rounding
  // removes fractions from the calculated widths.
  const gaps = columns.slice(1).map(({ x }, index) => Math.round(x - columns[index]!.x - barWidth));
  // Columns are 10 pixels apart, and a new group adds 30. The empty second group would make the
  // first gap 70 if it counted.
  expect(gaps).toEqual([40, 10, 10, 40]);
});

test('pagedColumns ends the name with its group, or starts it at a single column', () => {
  const { columns, barWidth, labels } = layout([1], [2, 3, 4]);
  // The second group covers columns 1 to 3, so its name ends at the right edge of column 3.
  expect(labels).toEqual([
    { text: 'WEEK 1', x: columns[0]!.x, align: 'start' },
    { text: 'WEEK 2', x: columns[3]!.x + barWidth, align: 'end' },
  ]);
});
