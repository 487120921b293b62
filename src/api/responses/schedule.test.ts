import { expect, test } from 'vitest';
import { formatDateTime } from '#models/kernel/dateTime.ts';
import { newAppState } from '#store/newAppState.ts';
import { endpoints } from '../endpoints.ts';
import { receive } from './testing.ts';

test('the schedule grows as the member looks further', () => {
  const days = (...dates: readonly string[]) => ({
    dailySchedules: dates.map((date) => ({ date, tiles: [] })),
  });
  const week = receive(newAppState(), endpoints.calendar, days('2024-05-06'));
  const query = { isPagination: true };
  const more = receive(week, endpoints.calendar, days('2024-05-07'), { query });
  const dates = more.calendar?.dailySchedules.map((day) => day.dateString);
  expect(dates).toEqual(['2024-05-06', '2024-05-07']);
});

test('the server’s clock says when workouts of other apps were sent', () => {
  const send = (date: string, state = newAppState()) =>
    receive(state, endpoints.externalActivities, {}, { method: 'post', answered: { date } });
  const sent = send('Tue, 07 May 2024 08:30:00 GMT');
  const { externalActivitiesLastAddedDate } = send('soon', sent).appDetails;
  expect(formatDateTime(externalActivitiesLastAddedDate!)).toBe('2024-05-07T08:30:00.000Z');
});
