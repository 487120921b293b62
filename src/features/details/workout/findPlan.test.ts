import { expect, test } from 'vitest';
import { ContentTile } from '#models/catalogue/tile.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { Calendar, DailySchedule } from '#models/schedule/calendar.ts';
import { newAppState } from '#store/newAppState.ts';
import { findPlan } from './findPlan.ts';

const tile = (workoutId: string, workoutSignupId: string) =>
  ContentTile.make({ type: 'workout', workoutId, workoutSignupId });
const dailySchedules = [
  DailySchedule.make({ dateString: '2026-12-30', tiles: [tile('legs', 'a'), tile('arms', 'b')] }),
  DailySchedule.make({ dateString: '2026-12-31', tiles: [tile('legs', 'c')] }),
];

test.each([
  ['a sign-up', { workoutSignupId: 'c' }, 'c'],
  ['a day of the member', { scheduledDate: parseDateTime('2026-12-30T23:30:00') }, 'a'],
  ['a day without it', { scheduledDate: parseDateTime('2027-01-01T00:00:00') }, undefined],
  ['neither', {}, undefined],
])('a planned workout is found by %s', (_what, named, signUpId) => {
  const state = newAppState({ homeCalendar: Calendar.make({ dailySchedules }) });
  expect(findPlan(state, { workoutId: 'legs', ...named })?.workoutSignupId).toBe(signUpId);
});
