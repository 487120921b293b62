/*
 * Checks the ways to find a scheduled workout in a small calendar: by sign-up id, by date, or not
 * at all.
 */
import { expect, test } from 'vitest';
import { ContentTile } from '#models/catalogue/tile.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { Calendar, DailySchedule } from '#models/schedule/calendar.ts';
import { newAppState } from '#store/newAppState.ts';
import { findPlan } from './findPlan.ts';

const tile = (workoutId: string, workoutSignupId: string) =>
  ContentTile.make({ type: 'workout', workoutId, workoutSignupId });
/**
 * The same workout is planned on both days under different sign-up ids, so the id returned shows
 * which day was matched.
 */
const dailySchedules = [
  DailySchedule.make({ dateString: '2026-12-30', tiles: [tile('legs', 'a'), tile('arms', 'b')] }),
  DailySchedule.make({ dateString: '2026-12-31', tiles: [tile('legs', 'c')] }),
];

// The time of 23:30 checks that the day alone counts: it still matches the tiles of 2026-12-30 and
// gives 'a'.
test.each([
  ['a sign-up id', { workoutSignupId: 'c' }, 'c'],
  ['a date', { scheduledDate: parseDateTime('2026-12-30T23:30:00') }, 'a'],
  [
    'a date without the workout',
    { scheduledDate: parseDateTime('2027-01-01T00:00:00') },
    undefined,
  ],
  ['neither id nor date', {}, undefined],
])('findPlan returns the scheduled workout, if any, for %s', (_what, named, signUpId) => {
  const state = newAppState({ homeCalendar: Calendar.make({ dailySchedules }) });
  expect(findPlan(state, { workoutId: 'legs', ...named })?.workoutSignupId).toBe(signUpId);
});
