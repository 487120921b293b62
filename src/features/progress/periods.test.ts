/*
 * Checks how time is split into periods and how the bars of a chart are computed and labeled. The
 * cases concentrate on boundaries: weeks that span two months or years, the switch from minutes to
 * hours, and ties for the best bar.
 */
import { expect, test } from 'vitest';
import { Chart, ChartData } from '#models/progress/charts.ts';
import { barsOf, barTexts, bestBar, measureOf } from './activityBars.ts';
import { periodsBetween } from './periods.ts';

// Each row has the kind, the day of joining, today, the expected first period and the number of
// periods. Titles name the year only if it isn't the current one or if the week spans two. The
// last row has a joining day after today, which still gives one period.
test.each([
  ['week', '2026-12-30', '2026-12-30', ['Dec 28, 2026 – Jan 3, 2027', '2027-01-03'], 1],
  // From a Sunday to the next Monday.
  ['week', '2026-12-27', '2026-12-28', ['Dec 21 – 27', '2026-12-27'], 2],
  // Daylight saving time starts in between.
  ['week', '2025-03-09', '2026-03-30', ['Mar 3 – 9, 2025', '2025-03-09'], 57],
  ['month', '2026-11-15', '2027-01-02', ['Nov 2026', '2026-11-30'], 3],
  // The week of this day started in November.
  ['month', '2026-12-02', '2026-12-30', ['November', '2026-11-30'], 2],
  ['year', '2024-12-31', '2026-01-01', ['2024', '2024-12-31'], 3],
  ['year', '2027-01-01', '2026-12-31', ['2026', '2026-12-31'], 1],
] as const)(
  'periodsBetween by %s from %s to %s',
  (kind, joined, today, [title, lastDay], count) => {
    const periods = periodsBetween(kind, joined, today);
    expect(periods[0]).toEqual({ title, lastDay });
    expect(periods).toHaveLength(count);
  },
);

const chart = (...data: readonly (readonly [string, number?])[]) =>
  Chart.make({ chartData: data.map(([date, total]) => ChartData.make({ date, total })) });

// Months are added from January up to the last one in the data, not to December. March and April
// tie at 7, so index 3 wins over 2. Bars that are all 0 have no best one.
test('barsOf adds the missing months of a year, and bestBar returns the last of the best ones', () => {
  const bars = barsOf(chart(['2026-03-01', 7], ['2026-04-01', 7], ['2026-05-01']), 'year');
  expect(bars.map(({ day, total }) => `${day} ${total}`)).toEqual([
    '2026-01-01 0',
    '2026-02-01 0',
    '2026-03-01 7',
    '2026-04-01 7',
    '2026-05-01 0',
  ]);
  expect([bestBar(bars), bestBar(bars.slice(0, 2)), bestBar([])]).toEqual([
    3,
    undefined,
    undefined,
  ]);
});

// Two hours are the limit between the units: 7,199 seconds are still 119 full minutes, and 7,200
// are shown in hours. The top of the axis is a full hour, so 46 minutes give 3,600.
test.each([
  ['month', 7_199, 'MINS', '119', '1h 59m', 7_200],
  ['month', 7_200, 'HRS', '2:00', '2h', 7_200],
  ['week', 2_760, 'MINS', '46', '46 mins', 3_600],
] as const)('measureOf a %s with %i seconds of training', (kind, total, unit, tick, value, top) => {
  const measure = measureOf('workouts', kind, [{ day: '2026-12-28', total }]);
  expect(measure.unitLabel).toBe(unit);
  expect(measure.tickLabelText(total)).toBe(tick);
  expect(measure.valueLabelText(total)).toBe(value);
  expect(measure.customTop?.(total)).toBe(top);
});

test('barTexts names both months of a week', () => {
  const { labelText, secondLineText } = barTexts.month;
  // A bar of a month stands for a week and carries its Monday. This week runs from March 30 to
  // April 5.
  const bar = { day: '2026-03-30', total: 0 };
  expect([secondLineText!(bar), labelText(bar)]).toEqual(['MAR - APR', '30-5']);
});
