/*
 * Checks how a member chooses, resets and saves the active days of a program, and how the question
 * about reminders fits into the save. Most tests open the page against the mock server and compare
 * the days stored there. The last one checks the shift of a recommended cadence as plain data.
 */
import { act } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import { pushClient } from '#host/push.ts';
import { goTo } from '#navigation/navigator.ts';
import type { RouteName } from '#navigation/routes.ts';
import { selectFromStore } from '#store/appStore.ts';
import type { MockServer } from '../../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';
import { activeDaysOf, recommendedCadenceStartingToday } from './activeDays.ts';

/**
 * Reads the days of the member's last enrollment straight from the server's data, so the tests see
 * what was really saved and not what the page shows.
 */
const cadenceIn = ({ db }: MockServer) => {
  const days = db.members.get('active-member')!.enrollments.at(-1)!.cadence;
  return days && activeDaysOf(days);
};

test('CadenceScreen can reset the days, and reports a failed save', async () => {
  const values = { programEnrollmentId: 'enrollment-three-strong-weeks' };
  const app = await renderScreen('cadence', values, { as: 'active-member' });
  const before = cadenceIn(app.server)!;
  // The list starts with Monday, so index 6 is Sunday.
  expect(await app.control('Sunday')).toHaveProperty('checked', before[6]);
  await app.dontSee('Reset');
  await app.tap('Sunday');
  await app.tap('Reset');
  expect(await app.control('Sunday')).toHaveProperty('checked', before[6]);
  // The reset has undone the first tap, so this one leaves exactly one changed day to save.
  await app.tap('Sunday');
  app.server.fail(endpoints.cadence, 400);
  await app.tap('Save');
  await app.tap('Don’t allow');
  await app.see('Failed to update program schedule');
  // The failed save has changed nothing on the server, and the page is still open for the second
  // try.
  expect(cadenceIn(app.server)).toEqual(before);
  // The reminder question is not answered again here, as it came up during the first try.
  await app.tap('Save');
  await app.seePage('notFound');
  expect(cadenceIn(app.server)).toEqual(before.with(6, !before[6]));
});

test('CadenceScreen saves a program without a schedule, and offers reminders only once', async () => {
  const values = { programEnrollmentId: 'enrollment-three-strong-weeks' };
  // The failure is set up before the page opens, so that its first load already fails.
  const prepare = (server: MockServer) => server.fail(endpoints.programEnrollment, 400);
  const app = await renderScreen('cadence', values, { as: 'active-member', prepare });
  await app.tap('Try Again');
  await app.tap('Continue without a schedule');
  await app.see('Workout Reminders');
  // Going back closes the reminder question without an answer. The save must still go on, and the
  // question must count as seen.
  act(app.back);
  await app.seePage('notFound');
  expect(cadenceIn(app.server)).not.toContain(true);
  const { hasSeenWorkoutRemindersPopUp } = selectFromStore((state) => state.userSettings)!;
  expect(hasSeenWorkoutRemindersPopUp).toBe(true);
});

test.each<[where: string, page: RouteName, proceed: () => void]>([
  ['on the page below', 'notFound', () => {}],
  ['on a page that was opened during the save', 'help', () => goTo('help', {})],
])(
  'CadenceScreen reports that reminders could not be enabled %s',
  async (_where, page, proceed) => {
    const values = { programEnrollmentId: 'enrollment-three-strong-weeks' };
    // The message has to be visible wherever the member is by then, so each case names the page
    // expected at that moment.
    const app = await renderScreen('cadence', values, { as: 'active-member' });
    // The message appears after the page has closed.
    app.server.slow(endpoints.cadence, 500);
    await app.tap('Save');
    await app.tap('Allow reminders');
    // Waits until the save is on its way. Otherwise the other page could open before the request,
    // and the case would not cover a save in progress.
    await expect.poll(() => app.server.requests(endpoints.cadence).at(-1)?.method).toBe('post');
    act(proceed);
    await app.seePage(page);
    await app.see('Could not update push notifications');
  },
);

test('CadenceScreen doesn’t mention reminders if the member has declined them', async () => {
  const app = await renderScreen('help', {}, { as: 'active-member' });
  await saveSeenFlag('hasSeenWorkoutRemindersPopUp');
  goTo('cadence', { programEnrollmentId: 'enrollment-three-strong-weeks' });
  await app.see(/at your own speed/);
  await app.dontSee(/receive workout reminders/);
});

test('CadenceScreen waits for the notification settings before it shows the days', async () => {
  const app = await renderScreen('help', {}, { as: 'active-member' });
  await saveSeenFlag('hasSeenWorkoutRemindersPopUp');
  const schedule = { programEnrollmentId: 'enrollment-three-strong-weeks' };
  goTo('cadence', schedule);
  await app.see(/at your own speed/);
  // The first visit has put the program and the enrollment into the store, so on the second visit
  // the notification settings are what the page waits for.
  act(app.back);
  vi.spyOn(pushClient, 'hasPermission').mockResolvedValue(true);
  vi.spyOn(pushClient, 'subscriptionId').mockResolvedValue('this-phone');
  app.server.slow(endpoints.personalDevice, 300);
  goTo('cadence', schedule);
  // The settings take 300 ms, so at 150 ms the page is still waiting, and that must not look like
  // an error.
  await new Promise((resolve) => setTimeout(resolve, 150));
  expect(document.body.textContent).not.toContain('Try Again');
  await app.see(/at your own speed/);
});

const [yes, no] = [true, false];

// 2026-04-29 is a Wednesday, so a cadence for Monday, Wednesday and Friday moves by two days to
// Wednesday, Friday and Sunday. 2026-04-27 is a Monday, which moves nothing. An empty cadence
// gives seven inactive days.
test.each([
  ['2026-04-29', [yes, no, yes, no, yes, no, no], [no, no, yes, no, yes, no, yes]],
  ['2026-04-27', [yes, no, yes, no, yes, no, no], [yes, no, yes, no, yes, no, no]],
  ['2026-04-29', [], [no, no, no, no, no, no, no]],
])('recommendedCadenceStartingToday on %s starts the cadence %j today', (today, cadence, days) => {
  expect(recommendedCadenceStartingToday(cadence, today)).toEqual(days);
});
