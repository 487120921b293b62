/*
 * Drives the page for scheduling a workout through the rendered app and a mock server, and checks
 * both the labels the member sees and the requests that arrive. Several tests make an endpoint
 * fail, hang or lose its response. Such a fault has to be set up after the requests it must spare
 * and before the tap that should meet it, so the order of the lines matters. The signup is posted
 * only after the question about reminders is answered, which gives tests a moment between the tap
 * and the save.
 */
import { act, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { loadProgram } from '#features/details/program/programRequests.ts';
import { pushClient } from '#host/push.ts';
import { formatDate } from '#l10n/format.ts';
import { ContentTile } from '#models/catalogue/tile.ts';
import { dayAfter, dayOf } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import { Calendar, DailySchedule } from '#models/schedule/calendar.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import type { MockServer } from '../../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

const openFor = (workoutId: string, as: string) =>
  renderScreen('scheduleWorkout', { workoutId }, { as });

test('ScheduleWorkoutScreen adds a workout to a day, and removes it', async () => {
  const app = await openFor('push-day', 'veteran-member');
  // Only the first signup is refused, so the second tap can succeed. The question about reminders
  // was answered in the first try and doesn't come back.
  app.server.fail(endpoints.workoutSignups, 400);
  await app.tap('Add Workout');
  await app.tap('Don’t allow');
  await app.see('Failed to add workout');
  const events = new Map<unknown, object>();
  // Keeps the last event of each name.
  trackedEvents.open(({ event, properties }) => events.set(event, properties));
  app.server.fail(endpoints.calendar, 500, Infinity); // only the reload fails, not the save
  await app.tap('Add Workout');
  // The label of the added state is also the button that removes the workout, so this tap brings
  // "Add Workout" back.
  await app.tap('Workout Added');
  await app.see('Add Workout');
  expect(events.get('workoutScheduled')).toMatchObject({
    workoutId: 'push-day',
    program: 'false',
    workoutType: 'Linear',
    level: 'INTERMEDIATE',
    targetArea: 'UPPER BODY',
  });
});

test('"Add Workout" is busy until the response, even if its page is opened again', async () => {
  const app = await openFor('push-day', 'veteran-member');
  await app.tap('Add Workout');
  // Set up while the question is open, because the post is sent only after the answer.
  app.server.hang(endpoints.workoutSignups, 1, 'post');
  await app.tap('Don’t allow');
  // Leaving before the post has arrived would not test a pending save.
  await expect.poll(() => app.server.requests(endpoints.workoutSignups, 'post')).toHaveLength(1);
  act(app.back);
  await app.seePage('notFound');
  goTo('scheduleWorkout', { workoutId: 'push-day' });
  // The reopened page is a new component. It finds the pending save by the key that the button
  // builds from the workout and the day.
  const button = await screen.findByRole('button', { name: 'loading' });
  expect(button).toHaveAttribute('aria-disabled', 'true');
});

test('ScheduleWorkoutScreen adds a workout only once if the response to the first try is lost', async () => {
  const app = await openFor('push-day', 'veteran-member');
  app.server.lose(endpoints.workoutSignups, 'post', 504);
  await app.tap('Add Workout');
  app.server.fail(endpoints.calendar, 400); // the app can't look for the workout
  await app.tap('Don’t allow');
  await app.see('Failed to add workout');
  await app.tap('Add Workout');
  await app.see('Workout Added');
  // The only post is the one whose response was lost. The second try ends in "Workout Added"
  // without sending another.
  expect(app.server.requests(endpoints.workoutSignups, 'post')).toHaveLength(1);
});

test('ScheduleWorkoutScreen adds a workout only once if it is opened again before the question about reminders', async () => {
  const app = await openFor('push-day', 'veteran-member');
  let answer = (_isAvailable: boolean) => {};
  const delayed = new Promise<boolean>((resolve) => (answer = resolve));
  // Only the first check of availability waits for `answer`, so the first tap is held up before
  // its question while the second one runs normally.
  vi.spyOn(pushClient, 'isAvailable').mockReturnValueOnce(delayed);
  await app.tap('Add Workout');
  act(app.back);
  await app.seePage('notFound');
  goTo('scheduleWorkout', { workoutId: 'push-day' });
  await app.tap('Add Workout');
  await app.tap('Don’t allow');
  await app.see('Workout Added');
  // Lets the first tap go on after the second visit has saved the workout. It must not post again.
  await act(async () => answer(true));
  await app.dontSee('Add Workout');
  expect(app.server.requests(endpoints.workoutSignups, 'post')).toHaveLength(1);
});

test('ScheduleWorkoutScreen retries a failed load before a workout can be added', async () => {
  const app = await openFor('push-day', 'veteran-member');
  // Waits for the first load, which would otherwise take the failure meant for the next month.
  await app.see('Add Workout');
  app.server.fail(endpoints.calendar, 400);
  await app.tap(/next month/i);
  await app.tap('Try Again');
  await app.tap('Add Workout');
});

test('ScheduleWorkoutScreen selects the next day when the month ends while it is open', async () => {
  // Only `Date` is faked, so timers and polling still run.
  vi.useFakeTimers({ now: new Date('2027-01-31T23:55'), toFake: ['Date'] });
  const app = await openFor('push-day', 'veteran-member');
  await app.see('January');
  // Ten minutes later it is 1 February, but the page still has 31 January selected, so the save is
  // refused.
  vi.setSystemTime(new Date('2027-02-01T00:05'));
  await app.tap('Add Workout');
  await app.tap('Don’t allow');
  await app.see(/^This date has passed/);
  // Stands for the member returning to the app, which makes the page notice the new day.
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
  await app.see('February');
  await app.tap('Add Workout');
  await app.see('Workout Added');
  // The first post is already the one for 1 February, which shows that the refused try sent
  // nothing.
  const [request] = app.server.requests(endpoints.workoutSignups, 'post');
  expect(request!.body).toMatchObject({ plannedDate: '2027-02-01T00:00:00.000' });
});

test('ScheduleWorkoutScreen can remove other workouts of the selected day', async () => {
  const app = await openFor('push-day', 'active-member');
  const tomorrow = dayAfter(dayOf(now()), 1);
  // The calendar shows one month at a time. On 30 April, tomorrow is 1 May and can only be tapped
  // after paging forward.
  if (tomorrow.endsWith('-01')) await app.tap(/next month/i);
  await app.tap(formatDate(tomorrow, 'MMMM d'));
  await app.see('Workout Added');
  await app.see('Morning Flow');
  await app.tap('Utility Menu: Morning Flow');
  await app.tap('Remove');
  await app.see('Your updates have been saved');
  await app.dontSee('Morning Flow');
});

test('ScheduleWorkoutScreen can’t remove a workout that a program has scheduled', async () => {
  const app = await openFor('three-strong-weeks-7', 'active-member');
  // The planned tile has no signup ID, so the button gets no tap handler.
  expect((await app.see('Workout Added')).closest('button')).toBeDisabled();
});

test('ScheduleWorkoutScreen offers reminders only once, even if the phone denies the permission', async () => {
  // A denied permission must not stop the save: the error about notifications appears, and the
  // workout is added all the same.
  vi.spyOn(pushClient, 'requestPermission').mockResolvedValue(false);
  const app = await openFor('push-day', 'veteran-member');
  await app.tap('Add Workout');
  await app.tap('Allow reminders');
  await app.see('Could not update push notifications');
  await app.tap('Workout Added');
  await app.tap('Add Workout');
  await app.see('Workout Added');
  const { hasSeenWorkoutRemindersPopUp } = selectFromStore((state) => state.userSettings)!;
  expect(hasSeenWorkoutRemindersPopUp).toBe(true);
});

test('ScheduleWorkoutScreen schedules a workout that was completed today again, in the same variation', async () => {
  const programWorkoutId = 'three-strong-weeks-2-level-advanced-duration-45';
  const values = { workoutId: 'three-strong-weeks-2', programWorkoutId };
  const type = 'programWorkoutSummary';
  // A completed tile for today without a signup ID. If it counted as a plan, the button would
  // offer to remove the workout instead of adding it.
  const done = ContentTile.make({ type, workoutId: values.workoutId, completed: true });
  const day = DailySchedule.make({ dateString: dayOf(now()), tiles: [done] });
  const body = Calendar.write({ dailySchedules: [day] });
  const prepare = (server: MockServer) => server.reply(endpoints.calendar, { body });
  const app = await renderScreen('scheduleWorkout', values, { as: 'veteran-member', prepare });
  await loadProgram('three-strong-weeks');
  await app.tap('Add Workout');
  await app.tap('Don’t allow');
  await app.see('Workout Added');
  const [request] = app.server.requests(endpoints.workoutSignups, 'post');
  // The level and duration are part of this ID, so the request must carry the one the page was
  // opened with.
  expect(request!.body).toMatchObject({ programWorkoutId, workoutNumber: 2 });
});
