/*
 * Checks the title and the subtitle of a day. Both functions get today's date as an argument, so
 * fixed dates give the same results whenever the tests run.
 */
import { expect, test } from 'vitest';
import type { ContentTileType, RecommendationType } from '#models/catalogue/tile.ts';
import { ContentTile } from '#models/catalogue/tile.ts';
import { DailySchedule } from '#models/schedule/calendar.ts';
import { todayTileSubtitle, todayTitle } from './todayTexts.ts';

// The name appears when the day is today. The day right after it is "Tomorrow", and the others go
// by their weekday, including yesterday, the 29th.
test.each([
  { day: '2026-12-30', today: '2026-12-30', title: 'Welcome, Alex' },
  { day: '2026-12-31', today: '2026-12-30', title: 'Tomorrow' },
  { day: '2026-12-29', today: '2026-12-30', title: 'Tuesday' },
  { day: '2027-01-30', today: '2026-12-30', title: 'Saturday' }, // the same day of another month
  { day: '2026-11-02', today: '2026-11-01', title: 'Tomorrow' }, // after a day with 25 hours
])('todayTitle on $today returns $title for $day', ({ day, today, title }) => {
  expect(todayTitle(day, today, 'Alex')).toBe(title);
});

interface Row {
  readonly types: readonly ContentTileType[];
  readonly recommended?: RecommendationType;
  readonly today: string;
  readonly later: string;
}

// The last two rows expect the same text twice, because the wording for quick recommendations and
// daily lifts doesn't depend on the date.
test.each<Row>([
  {
    types: ['workout', 'workout'],
    today: 'You have 2 workouts today',
    later: 'You have 2 workouts scheduled',
  },
  {
    types: ['workout', 'workout'],
    recommended: 'goal',
    today: 'Here are today’s workouts to get strong.',
    later: 'Here are workouts to get strong.',
  },
  {
    types: ['workout'],
    recommended: 'quick',
    today: 'Schedule a quick workout.',
    later: 'Schedule a quick workout.',
  },
  {
    types: ['dailyLift'],
    today: 'Jump into your Razar Ozav',
    later: 'Jump into your Razar Ozav',
  },
])('todayTileSubtitle returns $today', ({ types, recommended, today, later }) => {
  const day = DailySchedule.make({
    dateString: '2026-12-30',
    recommendationType: recommended,
    tiles: types.map((type) => ContentTile.make({ type })),
  });
  expect(todayTileSubtitle(day, '2026-12-30', 'get strong')).toBe(today);
  // With today moved back to the 29th, the same schedule lies one day ahead and gets the wording
  // for later days.
  expect(todayTileSubtitle(day, '2026-12-29', 'get strong')).toBe(later);
});
