/*
 * Drives the developer tools through a rendered app with a test server, from taps on the screen to
 * the store, the requests and the server's records. Most tests share one helper that signs a
 * member in and opens the tools. They wait for a text on the screen before they look at stored
 * data, because that text shows that the work behind a tap is done. The upload of feedback is
 * called directly, and the shake is played with synthetic motion events.
 */
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { currentEnvironment } from '#api/hosts.ts';
import { appStore, storeActions } from '#store/appStore.ts';
import { isFeatureFlagOn } from '#store/featureFlags.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { uploadFeedback } from './feedback/uploadFeedback.ts';
import { openDeveloperTools } from './openDeveloperTools.ts';

/**
 * Neither call is awaited. The wait for the title tells a test that the page is ready for taps.
 */
async function openTools(as: string) {
  const app = await renderScreen('help', {}, { as });
  void openDeveloperTools();
  void openDeveloperTools(); // the second call has no effect
  await app.see('Developer Tools');
  return app;
}

test('DeveloperTools resets the hints that the member has seen', async () => {
  const app = await openTools('veteran-member');
  // The failure is used up by the first tap, so the second tap on the same button succeeds and
  // proves that a retry works.
  app.server.fail(endpoints.userSettings, 400, 1, 'post');
  await app.tap('Reset Seen User settings');
  await app.see('Something went wrong. Please try again.');
  await app.tap('Reset Seen User settings');
  await app.see('Seen user settings was cleared');
  // The server's own record shows that the reset arrived there, which the message on the screen
  // alone wouldn't prove.
  const { settings } = app.server.db.members.get('veteran-member')!;
  expect(settings).toMatchObject({ hasHiddenKestrune: false, joinProgramPromptEnabled: true });
  await app.tap('Close');
  await app.see('App Version');
});

test('DailyReminderTimeTile sends the time in the format of the server', async () => {
  const app = await openTools('active-member');
  await app.tap(/reminder notification time/i);
  // A single digit for the minutes is refused with a hint, and Save is tapped only after the valid
  // entry.
  await app.fill('Time from 0:00 to 23:59', '07:5');
  await app.see('Such as 7:30 or 18:05');
  await app.fill('Time from 0:00 to 23:59', '7:05');
  await app.tap('Save');
  await app.see('Reminder notification time: 7:05 am');
  const { reminders } = app.server.db.members.get('active-member')!;
  // The row shows "7:05 am", while the server gets "7:05", with neither a leading zero nor a
  // suffix.
  expect(reminders?.dailyReminderTime).toBe('7:05');
});

test('ExternalActivitiesScreen lists the activities from other apps', async () => {
  const app = await openTools('active-member');
  const [{ workoutType, source } = {}] =
    app.server.db.members.get('active-member')!.externalActivities;
  await app.tap('External Activities');
  // The screen changes the capitals of the type, hence the "i". It also puts a space before inner
  // capitals, so this pattern fits only if the first activity has a type of one word.
  await app.see(new RegExp(`${workoutType}.* - ${source}`, 'i'));
});

test('DesignSystemGallery shows sample messages, and goal progress for invalid numbers', async () => {
  const app = await openTools('active-member');
  await app.tap('Design System');
  await app.tap('Snackbar');
  expect((await app.see('Show')).closest('button')).toBeDisabled();
  await app.fill('Text', 'Hello');
  await app.tap('Show');
  await app.see('Hello');
  await app.tap('Back');
  await app.tap('TEG Progress');
  await app.see('50,000');
  // The valid 7 in between makes sure that the 0 comes from the invalid entry and isn't left over
  // from the previous round.
  for (const typed of ['-5', 'abc']) {
    await app.fill('Progress', '7');
    await app.see('7');
    await app.fill('Progress', typed);
    await app.see('0');
  }
});

test('DeveloperTools applies changes on Save, and logs out before a switch of the environment', async () => {
  const app = await openTools('active-member');
  await app.tap('VIEW ALL');
  await app.fill('Search for feature flags…', 'AR: Deb');
  await app.tap(/Wexal AR: Debug/);
  await app.tap('Back');
  await app.tap('QA');
  // Until Save is tapped the switch changes only the draft, so the store still has the old value.
  expect(isFeatureFlagOn('mobile_ar_debug')).toBe(false);
  app.setOnline(false);
  await app.tap('Save');
  await app.see('Internet connection is required to log out.');
  // Flags are saved before the log-out is tried. A log-out that fails offline therefore leaves the
  // flag on and the environment unchanged.
  expect([currentEnvironment(), isFeatureFlagOn('mobile_ar_debug')]).toEqual(['prod', true]);
  await app.tap('OK');
  app.setOnline(true);
  await app.tap('Save');
  await app.seePage('loginSplash');
  // Polled, because the override of the environment is stored only after the log-out has finished
  // and the splash page may appear earlier.
  await expect.poll(currentEnvironment).toBe('qa');
});

test('DeveloperTools sets a proxy on phones, and explains that browsers have their own', async () => {
  const app = await openTools('active-member');
  await app.fill('Host', 'localhost');
  await app.tap('Save');
  await app.see('Proxy not changed');
  await app.tap('OK');
  // A proxy that can't be set doesn't count as a failed save, so the tools close. They have to be
  // closed here for the next call to open them again.
  await app.see('App Version');

  // With this global the app finds a native shell. Its answer of null differs from the
  // "unavailable" of a browser, so the proxy counts as set.
  vi.stubGlobal('wexalHost', { call: async () => null, answer: () => {}, listen: () => () => {} });
  // A proxy must be stored first, since applying one that equals the stored one ends early without
  // an alert.
  storeActions().setProxy({ host: 'localhost', port: '8080' });
  void openDeveloperTools();
  await app.tap('Clear Proxy');
  await app.see('Proxy changed');
  await app.tap('OK');
  expect(appStore.getState()).toMatchObject({ proxyHost: '', proxyPort: '' });
  await app.tap('Clear Proxy');
  await app.dontSee('Proxy changed');
});

test('uploadFeedback sends the member’s name but no token, and returns the error message', async () => {
  const { server } = await renderScreen('help', {}, { as: 'active-member' });
  const report = () => uploadFeedback('It hangs.', new Blob(['picture']));
  expect(await report()).toBeUndefined();
  const [{ body, files } = {}] = server.requests(endpoints.developerFeedback);
  expect(Object.keys(body as object)).not.toContain('token');
  expect(body).toMatchObject({
    channels: 'mobile-issues',
    initial_comment: expect.stringMatching(
      /^New Feedback from: AlexS160\/active-member\s+It hangs\./,
    ),
  });
  expect(files?.get('file')?.name).toBe('feedback.png');
  // This reply has no failing status, so the message must come from the body.
  server.reply(endpoints.developerFeedback, { body: { ok: false, error: 'not_in_channel' } });
  expect(await report()).toBe('not_in_channel');
  server.fail(endpoints.developerFeedback, 403);
  expect(await report()).toBeDefined();
});

test('followGestures opens the developer tools on a shake if the member has access to them', async () => {
  const app = await renderScreen('help', {}, {});
  const shake = () => {
    const force = { x: 60, y: 0, z: 0 };
    // The clock moves on by a second per shake, so that no two shakes share a time. Only the date
    // is mocked, and the last line of the test restores it.
    vi.setSystemTime(Date.now() + 1_000);
    dispatchEvent(
      Object.assign(new Event('devicemotion'), { accelerationIncludingGravity: force }),
    );
  };
  await vi.dynamicImportSettled(); // wait for the code that detects shakes
  shake();
  await app.dontSee('Developer Tools');
  storeActions().setFeatureFlagOverrides(new Map([['mobile_developer_tools', true]]));
  // Each poll shakes again before it reads the page, so the test doesn't depend on one particular
  // shake being noticed.
  await expect.poll(() => (shake(), document.body.innerText)).toContain('Developer Tools');
  vi.useRealTimers();
});
