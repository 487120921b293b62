import { expect, test } from 'vitest';
import type { AppState } from '#models/AppState.ts';
import { formatDateTime } from '#models/kernel/dateTime.ts';
import { newAppState } from '#store/newAppState.ts';
import { endpoints } from '../endpoints.ts';
import { receive } from './testing.ts';

test('an answer changes only the days of the schedule that were asked for', () => {
  const ask = (state: AppState, from: string, to: string, ...dates: readonly string[]) =>
    receive(
      state,
      endpoints.calendar,
      { dailySchedules: dates.map((date) => ({ date, tiles: [] })) },
      { query: { upcomingStartDate: from, upcomingEndDate: to } },
    );
  const may = ask(newAppState(), '2024-05-06', '2024-05-31', '2024-05-07', '2024-05-31');
  const june = ask(may, '2024-06-01', '2024-06-30', '2024-06-02');
  const changed = ask(june, '2024-05-06', '2024-05-31', '2024-05-08');
  const dates = changed.calendar?.dailySchedules.map((day) => day.dateString);
  expect(dates).toEqual(['2024-05-08', '2024-06-02']);
});

test('the server’s clock says when workouts of other apps were sent', () => {
  const send = (date: string, state = newAppState()) =>
    receive(state, endpoints.externalActivities, {}, { method: 'post', answered: { date } });
  const sent = send('Tue, 07 May 2024 08:30:00 GMT');
  const { externalActivitiesLastAddedDate } = send('soon', sent).appDetails;
  expect(formatDateTime(externalActivitiesLastAddedDate!)).toBe('2024-05-07T08:30:00.000Z');
});

test('a plan that is removed leaves the schedule and the home tab, which may not be read again', () => {
  const body = {
    dailySchedules: [{ date: '2024-05-06', tiles: [{ type: 'workout', workoutSignupId: 'plan' }] }],
  };
  const today = receive(newAppState(), endpoints.todayTile, body);
  const planned = receive(today, endpoints.calendar, body);
  const params = { userId: 'me', workoutSignupId: 'plan' };
  const removal = { method: 'delete', params } as const;
  const { homeCalendar, calendar } = receive(planned, endpoints.workoutSignup, {}, removal);
  for (const known of [homeCalendar, calendar])
    expect(known?.dailySchedules).toMatchObject([{ tiles: [] }]);
});
