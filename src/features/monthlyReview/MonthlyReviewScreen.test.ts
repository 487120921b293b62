/*
 * Runs the whole monthly review screen against a fake server, with the date fixed in the middle of
 * June 2026. The tests cover changing the month, marking a month as seen, refreshing after an
 * upload, retrying after errors, and the bubble with the workouts of a day. Only Date is faked, so
 * polling and other timers still run in real time.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { recordWorkout } from '#features/player/upload/testing.ts';
import { retryPendingWorkoutUploads } from '#features/player/upload/workoutUpload.ts';
import { loadStatistics } from '#features/progress/progressRequests.ts';
import { goTo } from '#navigation/navigator.ts';
import { appStore } from '#store/appStore.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

/**
 * Months count from 1 here, so 6 is June.
 */
const thisMonth = { year: 2026, month: 6 };
// The first day of a month has no data to review.
beforeEach(() => void vi.useFakeTimers({ now: new Date('2026-06-17T12:00'), toFake: ['Date'] }));

test('MonthlyReviewScreen loads the previous month when the member changes to it', async () => {
  const app = await renderScreen('monthlyReview', thisMonth, { as: 'active-member' });
  await app.see('Total Volume');
  await app.see('Coach of the Month');
  // Reads the end date of the latest statistics request, which changes once the screen has asked
  // for another month.
  const asked = () => app.server.requests(endpoints.statistics).at(-1)!.query.get('endDate');
  const before = asked();
  await app.tap('Go To Previous Month');
  await expect.poll(asked).not.toBe(before);
  await app.see('Share');
  // May was over on June 17, so showing it is enough to mark it.
  expect(appStore.getState().hasSeenMonthlyReview?.get('May 2026')).toBe(true);
});

test('MonthlyReviewScreen marks a month as seen only when it is over, and then offers the next one', async () => {
  const app = await renderScreen('monthlyReview', thisMonth, { as: 'active-member' });
  await app.see('Total Volume');
  const seen = () => appStore.getState().hasSeenMonthlyReview?.get('Jun 2026');
  // June 30 is still ahead, so the review must not count as seen yet.
  expect(seen()).toBeFalsy();
  vi.setSystemTime(new Date('2026-07-01T08:00'));
  // Changing the clock notifies nobody, so this event gives the app a reason to look at the date
  // again.
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
  await app.tap('Go To Next Month');
  await app.see('July 2026 Review');
  app.back();
  // The screen has to be opened again, because the mark is set when a month is shown, not at the
  // moment it ends.
  goTo('monthlyReview', thisMonth);
  await expect.poll(seen).toBe(true);
});

test('MonthlyReviewScreen updates its numbers after a workout was uploaded', async () => {
  const app = await renderScreen('monthlyReview', thisMonth, { as: 'active-member' });
  await app.see('Total Volume');
  const workouts = () =>
    Number(screen.getByTestId('e2e:monthly-stats-workouts-on-wexal-value').textContent);
  const before = workouts();
  // This puts statistics into the store from outside the screen, so the new count must appear even
  // after such a load.
  await loadStatistics('active-member'); // as the home tab does
  recordWorkout();
  await retryPendingWorkoutUploads();
  await expect.poll(workouts).toBe(before + 1);
});

test('MonthlyReviewScreen offers a retry after an error, and hides the share button without workouts', async () => {
  const app = await renderScreen('monthlyReview', thisMonth, {
    as: 'new-member',
    // The failure lasts until the server is reset, so automatic retries can't hide the error.
    prepare: (server) => server.fail(endpoints.statistics, 500, Infinity),
  });
  await app.see('Try Again');
  app.server.reset();
  await app.tap('Try Again');
  await app.see('0h 0m');
  await app.dontSee('June 2026 REVIEW');
  await app.dontSee('Share');
});

test('MonthlyReviewScreen shows the workouts of a day when the member taps it', async () => {
  const month = { year: 2026, month: 5 };
  const app = await renderScreen('monthlyReview', month, { as: 'veteran-member' });
  const day = /^[A-Z][a-z]+ \d{1,2}$/;
  const time = /^\d+:\d\d [AP]M \(\d+ Min\)$/;
  // Fails the request for the day's workouts, so the test has to pass through the retry button in
  // the bubble.
  app.server.fail(endpoints.workoutSummariesByDate, 400);
  await app.tap(day);
  await app.tap('Try Again');
  expect(await app.see(time)).toBeVisible();
  // Takes the second day with workouts, so that the open bubble has to switch to another day.
  const second = screen.getAllByRole('button', { name: day })[1]!;
  // A label such as "May 12" is split into name and number, and then matches a date ending in ",
  // May 12" in the bubble.
  const [name = '', number = ''] = second.getAttribute('aria-label')!.split(' ');
  fireEvent.click(second);
  await app.see(new RegExp(`, ${name.slice(0, 3)} ${number}$`));
  // Tapping the day that is already open closes the bubble.
  fireEvent.click(second);
  await app.dontSee(time);
});
