import { screen, within } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { formatDate } from '#l10n/format.ts';
import { dayAfter, dayOf, startOfDay } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';

const today = dayOf(now());
const titleOf = (day: string) => formatDate(day, 'EEE, MMMM d');

const openSchedule = () =>
  openScreen(
    'fullSchedule',
    {
      initialStartDate: startOfDay(today),
      initialEndDate: startOfDay(dayAfter(today, 30)),
    },
    { as: 'active-member' },
  );

const on = (day: string) => within(screen.getByRole('region', { name: titleOf(day) }));

test('a plan moves to another day, and only there once', async () => {
  const [tomorrow, later] = [dayAfter(today, 1), dayAfter(today, 2)];
  const app = await openSchedule();
  await app.see('Morning Flow');
  app.cloud.fail(endpoints.workoutReschedule, 400);
  await app.tap('Utility Menu: Morning Flow');
  await app.tap('Move Down');
  await app.see('Failed to update workout schedule');
  expect(on(tomorrow).getByText('Morning Flow')).toBeVisible();
  await app.tap('Utility Menu: Morning Flow');
  await app.tap('Move Down');
  await app.see('Your updates have been saved');
  expect(on(later).getByText('Morning Flow')).toBeVisible();
  expect(on(tomorrow).queryByText('Morning Flow')).toBeNull();
  expect(on(later).getByLabelText('Utility Menu: Morning Flow')).toHaveFocus();
});

test('days that failed to load are asked for again', async () => {
  const app = await openScreen(
    'fullSchedule',
    { initialStartDate: startOfDay(today), initialEndDate: startOfDay(dayAfter(today, 30)) },
    { as: 'active-member', given: (cloud) => cloud.fail(endpoints.calendar, 400) },
  );
  await app.tap('Try Again');
  await app.see(titleOf(dayAfter(today, 30)));
});
