/*
 * Tests the live schedule page against the mock server: which day is selected, where the scheduled
 * workouts come from while the calendar loads, the message for an empty schedule, and the update
 * after a change of time zone. Several tests dispatch `visibilitychange` to imitate a return to
 * the app, as this makes the page look at the clock again.
 */
import { act, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { startOfDay } from '#models/kernel/calendarDay.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { createEmptyDatabase } from '../../../../mock-server/data/database.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';
import { loadCalendar } from '../schedule/changeSchedule.ts';

test('LiveScheduleScreen selects the day of the next class, and opens the classes of other days', async () => {
  const app = await renderScreen('liveSchedule', {}, { as: 'active-member' });
  await app.see('Live & Encore Schedule');
  await app.see('Total Body Tempo');
  const days = await screen.findAllByTestId(/^e2e:date-index/);
  await app.user.click(days.at(-1)!);
  expect(days.at(-1)).toHaveAttribute('aria-pressed', 'true');
  // The last class in the store belongs to the last day, which was selected above.
  const last = selectFromStore((state) => state.liveWorkouts)!.at(-1)!;
  // The title to tap comes from the workout of this class, which may arrive later than the class
  // itself.
  await expect
    .poll(() => selectFromStore((state) => state.workouts?.has(last.workoutId)))
    .toBe(true);
  const { title } = selectFromStore((state) => state.workouts!.get(last.workoutId))!;
  await app.tap(title!);
  expect((await app.seePage('workoutDetails')).values).toMatchObject({ liveWorkoutId: last.id });
});

test('LiveScheduleScreen keeps the selected day when its last class has started', async () => {
  // Only `Date` is faked. Real timers keep running, so that waiting for the page still works.
  vi.useFakeTimers({ now: new Date('2027-06-16T12:00'), toFake: ['Date'] });
  const app = await renderScreen('liveSchedule', {}, { as: 'active-member' });
  const today = await app.control('Wednesday, June 16');
  // Thirteen minutes later the day's class is live, and no other class of that day is still to
  // come. The selection must not move to the next day.
  vi.setSystemTime(new Date('2027-06-16T12:13'));
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
  await app.see('Live Now');
  expect(today).toHaveAttribute('aria-pressed', 'true');
});

test('LiveScheduleScreen shows the scheduled workouts of the home tab until the calendar has loaded', async () => {
  vi.useFakeTimers({ now: new Date('2027-06-16T12:00'), toFake: ['Date'] });
  const userId = 'active-member';
  const app = await renderScreen('help', {}, { as: userId });
  // Puts the home tab's schedule in the store, including the workout planned for June 17.
  await apiRequest(endpoints.todayTile, { params: { userId } });
  // Leaves a calendar in the store that covers June 18 only. Read too early, it would show June 17
  // without workouts.
  await loadCalendar(userId, { from: '2027-06-18', to: '2027-06-18' }); // as after a sign-up for a class
  app.server.db.members.get(userId)!.plans = []; // removed on another phone
  // Holds back the calendar's response until `respond` is called, so that the state before it can
  // be checked.
  const respond = app.server.hold(endpoints.calendar);
  goTo('liveSchedule', { initialDate: startOfDay('2027-06-17') });
  await app.see('Push Day');
  respond();
  // The loaded calendar no longer has the workout, and now replaces the home tab's data.
  await app.dontSee('Push Day');
});

test('LiveScheduleScreen shows a message if there are no classes', async () => {
  const app = await renderScreen(
    'liveSchedule',
    {},
    { as: 'active-member', database: createEmptyDatabase },
  );
  await app.see('Live & Encore Schedule');
  await app.see('uh-oh!');
});

test('LiveScheduleScreen updates the times when the time zone changes', async () => {
  const app = await renderScreen('liveSchedule', {}, { as: 'active-member' });
  await app.see('Live & Encore Schedule');
  const times = () => screen.getAllByText(/^\d+:\d\d/).map(({ textContent }) => textContent);
  await screen.findAllByText(/^\d+:\d\d/);
  // An offset of -540 minutes is nine hours ahead of UTC.
  vi.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(-540);
  // Whole hours wouldn't change the minutes. With 47 for every date, a time that wasn't rendered
  // again is noticed.
  vi.spyOn(Date.prototype, 'getMinutes').mockReturnValue(47);
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
  for (const time of times()) expect(time).toMatch(/:47/);
});
