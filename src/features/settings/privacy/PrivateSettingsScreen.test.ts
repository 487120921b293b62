/*
 * Checks the social privacy screen against a fake server, both through what the member sees and
 * through the permissions the server ends up with. The tests cover how the three switches depend
 * on each other, what happens when a change fails or its response gets lost, the detour through
 * the social onboarding, and a failed first load. Server state is polled, because the switches
 * change before their saves have finished.
 */
import { screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { UserSettings } from '#models/account/settings.ts';
import { appStore } from '#store/appStore.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

/**
 * The given options come last, so a test can add its own preparation or override the member.
 */
const openPrivacy = (given?: Parameters<typeof renderScreen>[2]) =>
  renderScreen('privateSettings', {}, { as: 'active-member', ...given });

/**
 * Reads the permissions from the server's database at each call, so that a poll sees later
 * changes.
 */
const permissionsIn = (app: Awaited<ReturnType<typeof openPrivacy>>) =>
  app.server.db.members.get('active-member')!.permissions!;

test('PrivateSettingsScreen also hides the activity when the member hides their profile', async () => {
  const app = await openPrivacy();
  // Remembered before the tap, to prove later that hiding the profile leaves the leaderboard
  // permission alone.
  const { leaderboard } = permissionsIn(app);
  await app.tap('Share my profile');
  expect(await screen.findByLabelText('Show my activity')).toBeDisabled();
  await expect.poll(() => permissionsIn(app).publicProfile).toBe('private');
  expect(permissionsIn(app)).toMatchObject({ activity: 'private', leaderboard });
});

test('PrivateSettingsScreen only reverts the switch whose change failed', async () => {
  const app = await openPrivacy();
  // Makes the change of the activity fail, while the leaderboard change that follows must still go
  // through.
  app.server.fail(endpoints.userPermissions, 500, 1, 'put');
  await app.tap('Show my activity');
  await app.tap('Participate on the leaderboard');
  await app.see('Could not update your Social Privacy settings. Please try again.');
  // The failed switch is back on and the other one stays off, so a revert must not restore both
  // values together.
  expect(await screen.findByLabelText('Show my activity')).toBeChecked();
  expect(await screen.findByLabelText('Participate on the leaderboard')).not.toBeChecked();
  await expect.poll(() => permissionsIn(app).leaderboard).toBe('private');
  expect(permissionsIn(app).activity).toBe('public');
});

test.each([
  ['Show my activity', endpoints.userPermissions, 'put'],
  ['Participate on the leaderboard', endpoints.member, 'delete'],
] as const)(
  'PrivateSettingsScreen shows "%s" as changed if only the response is lost',
  async (name, endpoint, method) => {
    const app = await openPrivacy();
    // The server carries out the change, but its answer doesn't arrive. The switch must then show
    // the new state, and no error may appear.
    app.server.lose(endpoint, method);
    await app.tap(name);
    await app.dontSee('Could not update your Social Privacy settings. Please try again.');
    expect(await app.control(name)).not.toBeChecked();
  },
);

test('PrivateSettingsScreen keeps the member visible if leaving the leaderboards fails', async () => {
  const app = await openPrivacy();
  app.server.fail(endpoints.member, 400, 1, 'delete');
  await app.tap('Participate on the leaderboard');
  await app.see('Could not update your Social Privacy settings. Please try again.');
  // Leaving the leaderboards comes first. If it fails, the permissions must not be sent, or the
  // member would be hidden while still taking part.
  expect(app.server.requests(endpoints.userPermissions, 'put')).toHaveLength(0);
});

test('PrivateSettingsScreen opens the social onboarding for the first shared profile, and reports it once', async () => {
  // Collects the properties of each matching event, so that a duplicate report shows up as a
  // second element.
  const shared: object[] = [];
  const stop = trackedEvents.open(({ event, properties }) => {
    if (event === 'publicProfileConfigured') shared.push(properties);
  });
  const app = await openPrivacy({
    prepare: ({ db }) => {
      const member = db.members.get('active-member')!;
      // The onboarding opens only if the profile is private and the settings don't say that it was
      // shared before, so both are reset here.
      member.settings = UserSettings.make({});
      member.permissions = { ...member.permissions!, publicProfile: 'private' };
    },
  });
  await app.tap('Share my profile');
  expect((await app.seePage('socialOnboarding')).address).toContain('/start');
  await app.tap('Get started');
  await app.tap('Continue');
  await app.see(/Find your Facebook/);
  await app.tap('Skip');
  await app.tap("Yes, I'll share");
  await app.tap('Done');
  await app.see('Share my profile');
  // Compares the whole list: a second report of the same change would make this fail.
  await expect.poll(() => shared).toEqual([{ participation: 'true' }]);
  stop();
});

test('PrivateSettingsScreen doesn’t show permissions as private if loading failed', async () => {
  const app = await openPrivacy({
    prepare: (server) => {
      // Without this the screen could use the permissions already in the store, and the failed
      // request would not be noticed.
      appStore.replaceState({ ...appStore.getState(), userPermissions: undefined });
      server.fail(endpoints.userPermissions, 500, 1, 'get');
    },
  });
  // The button stands in for the switches while the permissions are unknown. After the retry the
  // switch shows the real, public state.
  await app.tap('Try Again');
  expect(await screen.findByLabelText('Share my profile')).toBeChecked();
});
