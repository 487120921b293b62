/*
 * Checks which day is selected, which layout a day gets and when it counts as scheduled, with
 * small calendars built from dates and tile types. Most cases pin down the order in which the
 * fallbacks apply.
 */
import { expect, test } from 'vitest';
import type { ContentTileType } from '#models/catalogue/tile.ts';
import { ContentTile } from '#models/catalogue/tile.ts';
import { Calendar, DailySchedule } from '#models/schedule/calendar.ts';
import { dayContentOf, initialHomeDay, isScheduledDay, refreshedHomeDay } from './todayDays.ts';

const day = (dateString: string, ...types: ContentTileType[]) =>
  DailySchedule.make({ dateString, tiles: types.map((type) => ContentTile.make({ type })) });
/**
 * These days have no tiles, because the selection of a day looks at dates alone.
 */
const calendarOf = (...days: string[]) =>
  Calendar.make({ dailySchedules: days.map((one) => day(one)) });

// Dates are compared as text, which also works across the year: "2027-01-02" comes after
// "2026-12-30". With only past days, the first one in the list is taken, so the 24th and not the
// nearer 26th.
test.each([
  { found: 'today', days: ['2026-12-29', '2026-12-30', '2026-12-31'], shown: '2026-12-30' },
  { found: 'only later days', days: ['2026-12-29', '2027-01-02'], shown: '2027-01-02' },
  { found: 'only past days', days: ['2026-12-24', '2026-12-26'], shown: '2026-12-24' },
  { found: 'nothing', days: [], shown: '2026-12-30' },
])('initialHomeDay with $found in the calendar returns $shown', ({ days, shown }) => {
  expect(initialHomeDay(calendarOf(...days), '2026-12-30').dateString).toBe(shown);
});

// The 31st was selected before. The last case has neither that day nor a later one, so the old
// selection is kept and the 30th isn't used.
test.each([
  { now: ['2026-12-30', '2026-12-31'], shown: '2026-12-31' },
  { now: ['2026-12-30', '2027-01-02'], shown: '2027-01-02' },
  { now: ['2026-12-30'], shown: '2026-12-31' },
])(
  'refreshedHomeDay returns the selected day, or the next one if it is missing: $now',
  ({ now, shown }) => {
    expect(refreshedHomeDay(calendarOf(...now), day('2026-12-31')).dateString).toBe(shown);
  },
);

// A completed workout leads to pages even beside a planned one, while a daily lift leads to a list
// even on its own.
test.each<[content: string, ...types: ContentTileType[]]>([
  ['pages', 'workout'],
  ['pages', 'workout', 'workoutSummary'],
  ['list', 'workout', 'liveWorkout'],
  ['list', 'dailyLift'],
  ['invitation', 'cta', 'workout'],
  ['empty', 'infoVid'],
  ['empty'],
])('dayContentOf returns "%s" if the first two tiles are %s and %s', (content, ...types) => {
  expect(dayContentOf(day('2026-12-30', ...types))).toBe(content);
});

test('isScheduledDay is false for recommended and completed workouts', () => {
  const planned = day('2026-12-30', 'workout', 'dailyLift');
  expect(isScheduledDay(planned)).toBe(true);
  // Only the recommendation type differs from the day above, so it alone makes the result false.
  expect(isScheduledDay({ ...planned, recommendationType: 'quick' })).toBe(false);
  expect(isScheduledDay(day('2026-12-30', 'workout', 'workoutSummary'))).toBe(false);
});
