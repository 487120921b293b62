/*
 * Checks how `groupByWeek` titles and counts groups, with and without a separate group for today.
 */
import { expect, test } from 'vitest';
import { groupByWeek } from './activityGroups.ts';

const today = '2026-04-01'; // a Wednesday, three days after the start of daylight saving time
/**
 * March 30 is the Monday of today's week and March 29 the Sunday before, so these neighbors must
 * land in different weeks. No day falls in March 16 – 22.
 */
const days = ['2026-04-01', '2026-04-01', '2026-03-30', '2026-03-29', '2026-03-09'];

test.each([
  [false, { 'This Week': 3, 'Mar 23 – 29': 1, 'Mar 9 – 15': 1 }],
  [true, { Today: 2, 'This Week': 1, 'Mar 23 – 29': 1, 'Mar 9 – 15': 1 }],
])(
  'groupByWeek leaves out empty weeks, with a separate group for today: %s',
  (isTodayApart, counts) => {
    const groups = groupByWeek(days, { dayOf: (day) => day, today, isTodayApart });
    expect(Object.fromEntries(groups.map(({ title, items }) => [title, items.length]))).toEqual(
      counts,
    );
  },
);
