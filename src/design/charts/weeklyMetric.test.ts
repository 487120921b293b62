/*
 * Checks the axis steps, the names of the weeks, the bars and the texts of a chart with one score
 * for each week. The scores run from the oldest week to the current one, which contains `today`,
 * so their index counts forwards while `weeksAgo` counts back.
 */
import { expect, test } from 'vitest';
import { goalIds } from '#models/catalogue/goalIds.ts';
import { measureText, testAnyData } from '../../../tests/anyData.ts';
import {
  weeklyAxisStep,
  weeklyBars,
  weeklyLine,
  weekRangeLabel,
  weekTexts,
} from './weeklyMetric.ts';

const today = '2026-12-30';
const scoresOf = (...scores: number[]) => scores.map((score) => ({ score }));

testAnyData((items, size) => {
  const chart = { scores: scoresOf(...items.map(({ value }) => value)), today };
  return [weeklyBars(chart, size, measureText), weeklyLine(chart, size, measureText)];
});

test.each([
  [0, 0],
  [0.4, 2],
  [1, 2],
  [2, 3],
  [5, 2],
  [27, 10],
  [30, 20],
  [60, 30],
  [300, 200],
])('weeklyAxisStep of %d is %d', (highest, step) => {
  // The first digit of a third of the value is raised by one: 27 gives 9 and then 10, and 60 gives
  // 20 and then 30. Below 3, the value itself is used instead of its third, and 0.4 counts as 1.
  expect(weeklyAxisStep(highest)).toBe(step);
});

test.each([
  [0, '2026-12-30', 'Dec 28-Jan 03'],
  [1, '2026-12-27', 'Dec 14-20'],
  // The clocks change in this week.
  [1, '2026-11-02', 'Oct 26-Nov 01'],
  [2, '2026-03-30', 'Mar 16-22'],
])('weekRangeLabel for %d weeks before %s is %s', (weeksAgo, day, label) => {
  // Weeks begin on Monday. December 27 is a Sunday, so it is still in the week of December 21, and
  // the week before that is December 14 to 20.
  expect(weekRangeLabel(weeksAgo, day)).toBe(label);
});

test('weeklyBars uses the last target for later weeks, and draws no band for an empty target', () => {
  const targets = [
    { lowRange: 5, highRange: 5 },
    { lowRange: 4, highRange: 8 },
  ];
  const chart = { scores: scoresOf(3, 9, 6), targets, today };
  const { columns } = weeklyBars(chart, { width: 327, height: 200 }, measureText);
  expect(columns[0]!.band).toBeUndefined();
  expect(columns[2]!.band).toEqual(columns[1]!.band);
  // A band holds its top and then its bottom, in pixels that count downwards, so the top is the
  // smaller number.
  expect(columns[2]!.band![0]).toBeLessThan(columns[2]!.band![1]);
});

test.each([320, 250, 150])(
  'weeklyBars has no overlapping labels at a width of %d pixels',
  (width) => {
    const chart = { scores: scoresOf(1, 2, 3, 4, 5, 6, 7, 8), today };
    const { labels } = weeklyBars(chart, { width, height: 200 }, measureText);
    const edges = labels.map(({ text, x, align }) => {
      const textWidth = 6 * text.length;
      const left = align === 'end' ? x - textWidth : x - textWidth / 2;
      return [left, left + textWidth] as const;
    });
    // The labels run from right to left. `slice(1)` shifts the index by one, so `edges[index]` is
    // the neighbor on the right.
    edges.slice(1).forEach(([, right], index) => expect(right).toBeLessThan(edges[index]![0]));
  },
);

test('weekTexts shows one metric in thousands', () => {
  const chart = { scores: scoresOf(999, 1_500), today };
  const metricId = goalIds.weightLoss;
  const values = [0, 1].map((week) => weekTexts({ ...chart, metricId }, week).value);
  // 1,500 is divided to 1.5 and rounded to 2, while 999 is below the limit of 1,000 and is shown
  // as it is.
  expect(values).toEqual(['999', '2']);
  expect(weekTexts(chart, 1).value).toBe('1,500');
});
