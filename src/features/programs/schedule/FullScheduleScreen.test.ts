/*
 * Tests the schedule page against a mock server: moving and removing workouts, closing the
 * calendar, reloading, passing midnight and failed loads. Most tests follow one workout, "Morning
 * Flow", which is planned for tomorrow, and check under which day it appears. Days are regions
 * named by their title, so a helper can limit a search to one of them.
 */
import { act, screen, within } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { formatDate } from '#l10n/format.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { dayAfter, dayOf, startOfDay } from '#models/kernel/calendarDay.ts';
import { now, toDate } from '#models/kernel/dateTime.ts';
import { renderScreen, waitUntil } from '../../../../tests/renderScreen.tsx';
import { planWorkout } from './planWorkout.ts';

const today = dayOf(now());
/**
 * The heading of a day, such as "Sun, January 31" for 2027-01-31.
 */
const titleOf = (day: string) => formatDate(day, 'EEE, MMMM d');

/** Opens the page as if it had been open since yesterday. */
const openSchedule = () =>
  renderScreen(
    'fullSchedule',
    {
      initialStartDate: startOfDay(dayAfter(today, -1)),
      initialEndDate: startOfDay(dayAfter(today, 30)),
    },
    { as: 'active-member' },
  );

/**
 * Limits queries to one day. It throws if the page has no region for that day, so even a check for
 * absence requires that the day is listed.
 */
const on = (day: string) => within(screen.getByRole('region', { name: titleOf(day) }));

test('FullScheduleScreen moves a workout to another day', async () => {
  const [tomorrow, later] = [dayAfter(today, 1), dayAfter(today, 2)];
  const app = await openSchedule();
  await app.see('Morning Flow');
  await app.dontSee(titleOf(dayAfter(today, -1))); // a workout can't move to a past day
  // Fails the first move only. The workout must then be back on its old day.
  app.server.fail(endpoints.workoutReschedule, 400);
  await app.tap('Utility Menu: Morning Flow');
  await app.tap('Move Down');
  await app.see('Failed to update workout schedule');
  expect(on(tomorrow).getByText('Morning Flow')).toBeVisible();
  app.server.fail(endpoints.calendar, 500, Infinity); // only the reload fails, not the save
  await app.tap('Utility Menu: Morning Flow');
  await app.tap('Move Down');
  await app.see('Your updates have been saved');
  expect(on(later).getByText('Morning Flow')).toBeVisible();
  expect(on(tomorrow).queryByText('Morning Flow')).toBeNull();
  // The moved workout is rendered under another day, so its menu button has to get the focus
  // again. That may happen a little after the message.
  await waitUntil(() =>
    expect(on(later).getByLabelText('Utility Menu: Morning Flow')).toHaveFocus(),
  );
});

test('FullScheduleScreen keeps the last of two quick moves, even if the first response is slow', async () => {
  const app = await openSchedule();
  await app.see('Morning Flow');
  // Only the first post is slow, so its answer could arrive after the second move and undo it.
  app.server.slow(endpoints.workoutReschedule, 300, 1, 'post');
  for (const _ of [1, 2]) {
    await app.tap('Utility Menu: Morning Flow');
    await app.tap('Move Down');
  }
  await app.see('Your updates have been saved');
  // The workout starts on day 1, counted from today as 0. Two moves take it to day 3, and day 2
  // must not keep a copy.
  const [, , later, last] = [0, 1, 2, 3].map((count) => dayAfter(today, count));
  expect(on(last!).getByText('Morning Flow')).toBeVisible();
  expect(on(later!).queryByText('Morning Flow')).toBeNull();
  // The page alone could be right by chance, so the last post must carry the final day as well.
  const sent = app.server.requests(endpoints.workoutReschedule, 'post');
  expect(JSON.stringify(sent.at(-1)!.body)).toContain(last);
});

test.each(['while its move is pending', 'that was already removed on another phone'])(
  'FullScheduleScreen removes a workout %s',
  async (when) => {
    const app = await openSchedule();
    await app.see('Morning Flow');
    if (when === 'while its move is pending') {
      // Keeps the move open while the workout is removed.
      app.server.slow(endpoints.workoutReschedule, 300, 1, 'post');
      await app.tap('Utility Menu: Morning Flow');
      await app.tap('Move Down');
    } else {
      // The plan is gone on the server, and the delete gets a 404. The member wanted it removed,
      // so this counts as success.
      app.server.db.members.get('active-member')!.plans = [];
      app.server.fail(endpoints.workoutSignup, 404, 1, 'delete');
    }
    await app.tap('Utility Menu: Morning Flow');
    await app.tap('Remove');
    await app.dontSee('Morning Flow');
    await app.see('Your updates have been saved');
  },
);

test('FullScheduleScreen closes the calendar when it would cover the focused workout', async () => {
  const app = await openSchedule();
  await app.see('Morning Flow');
  await app.tap(/toggle calendar/);
  const calendar = screen.getByText(/toggle calendar/).closest('details');
  // The focus stays inside the calendar here, so it must remain open.
  await app.tap('Go To Next Month');
  expect(calendar).toHaveAttribute('open');
  // This button is outside the calendar, which is why it closes now.
  act(() => screen.getByLabelText('Utility Menu: Morning Flow').focus());
  expect(calendar).not.toHaveAttribute('open');
});

const comeBack = () => act(() => void document.dispatchEvent(new Event('visibilitychange')));

test('FullScheduleScreen loads changes from another phone, and keeps the scroll position', async () => {
  const app = await openSchedule();
  await app.see('Morning Flow');
  app.server.db.members.get('active-member')!.plans = [];
  // Holds on to the element itself. If the list were replaced during the reload, this element
  // would leave the document and the scroll position would be lost.
  const lastDay = await screen.findByRole('region', { name: titleOf(dayAfter(today, 30)) });
  comeBack();
  expect(lastDay).toBeInTheDocument();
  await app.dontSee('Morning Flow');
});

test('FullScheduleScreen updates the first day and the month after midnight, and keeps all workouts', async () => {
  const days = ['2027-01-30', '2027-01-31', '2027-02-01'].map((day) => startOfDay(day));
  // Sets the clock to five minutes after midnight of the given day: 300,000 milliseconds.
  const itIs = (day: number) => vi.setSystemTime(toDate(days[day]!).getTime() + 300_000);
  // Fakes the date alone. Timers stay real, because waiting for texts and answers depends on them.
  vi.useFakeTimers({ toFake: ['Date'] });
  itIs(0);
  const values = { initialStartDate: days[0]!, initialEndDate: days[2]! };
  const app = await renderScreen('fullSchedule', values, { as: 'active-member' });
  await app.see('Morning Flow');
  // The page stays open while the day changes to January 31. Moving the workout up would now put
  // it on January 30, which has passed.
  itIs(1);
  await app.tap('Utility Menu: Morning Flow');
  await app.tap('Move Up');
  await app.see(/^This date has passed/);
  expect(on('2027-01-31').getByText('Morning Flow')).toBeVisible();
  // Now the workout itself is on a past day. It must still be listed, and removing it must work.
  itIs(2);
  await app.tap('Utility Menu: Morning Flow');
  await app.tap('Remove');
  await app.see('Your updates have been saved');
  await app.dontSee('Morning Flow');
  // With the workout gone, the return to the app drops January 31, and the heading changes to the
  // new month.
  comeBack();
  await app.dontSee('Sun, January 31');
  await app.see(/^February/);
});

test('FullScheduleScreen doesn’t list a known day if the days before it fail to load', async () => {
  const app = await openSchedule();
  await app.see('Morning Flow');
  const later = dayAfter(today, 60); // within the next three months
  // Planning the workout makes its day known to the app before the calendar starts to fail.
  await planWorkout(Workout.make({ id: 'push-day' }), later);
  app.server.fail(endpoints.calendar, 400, Infinity);
  await app.tap(/toggle calendar/);
  // Goes far enough ahead to need days that aren't loaded yet, including those before the planned
  // one.
  for (const _ of [1, 2, 3]) await app.tap('Go To Next Month');
  await app.see('Try Again');
  // Listing the day would suggest that the days before it are empty, although they just failed to
  // load.
  expect(screen.queryByRole('region', { name: titleOf(later) })).toBeNull();
});

test('FullScheduleScreen retries a failed load, and limits the number of days', async () => {
  const app = await renderScreen(
    'fullSchedule',
    { initialStartDate: startOfDay(today), initialEndDate: startOfDay('9999-12-31') },
    { as: 'active-member', prepare: (server) => server.fail(endpoints.calendar, 400) },
  );
  // The first load was made to fail, so the list depends on this retry.
  await app.tap('Try Again');
  // The requested end is thousands of years away. Reaching day 30 shows that the page copes with
  // such a range.
  await app.see(titleOf(dayAfter(today, 30)));
});
