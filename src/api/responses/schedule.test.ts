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

test('the home tab has the plans of its day, though it may not be read again', () => {
  const plan = { type: 'workout', workoutSignupId: 'plan' };
  const body = { dailySchedules: [{ date: '2024-05-06', tiles: [plan] }] };
  const today = receive(newAppState(), endpoints.todayTile, body);
  const planned = receive(today, endpoints.calendar, body);
  const params = { userId: 'me', workoutSignupId: 'plan' };
  const move = (state: AppState, plannedDate: string) =>
    receive(
      state,
      endpoints.workoutReschedule,
      {},
      { method: 'post', params, body: { plannedDate } },
    );
  const plansOf = ({ homeCalendar }: AppState) =>
    homeCalendar?.dailySchedules.map(({ tiles }) => tiles.length);
  const later = move(planned, '2024-05-07');
  expect(plansOf(later)).toEqual([0]);
  const back = move(later, '2024-05-06');
  expect(plansOf(back)).toEqual([1]);
  const removed = receive(back, endpoints.workoutSignup, {}, { method: 'delete', params });
  expect(plansOf(removed)).toEqual([0]);
  expect(removed.calendar?.dailySchedules.flatMap(({ tiles }) => tiles)).toEqual([]);
});
