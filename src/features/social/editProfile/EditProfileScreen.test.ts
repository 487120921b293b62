/*
 * Runs the edit profile screen against a simulated server and checks what is saved, how often, and
 * what the member sees. Most tests tap a toggle and then poll the server, because changes are
 * saved with a delay. Some prepare the store first to reach states such as a linked Facebook
 * account or missing permissions.
 */
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { textAt } from '#models/kernel/json.ts';
import { SocialSettings } from '#models/social/member.ts';
import { appStore, storeActions } from '#store/appStore.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

test('EditProfileScreen hides only the selected items, even if the member leaves immediately', async () => {
  // Reads the permissions from the server's database, so it proves that a change was saved and not
  // merely displayed.
  const app = await renderScreen('editProfile', {}, { as: 'active-member' });
  const shown = () => app.server.db.members.get('active-member')!.permissions!;
  const before = shown();
  await app.tap('Hide Location');
  await app.tap('Hide Strength Score');
  // Leaves the screen right after the taps, while the changes may still be waiting for the 300 ms
  // debounce.
  app.back();
  await expect.poll(() => shown().strengthScore).toBe('private');
  expect(shown()).toEqual({ ...before, location: 'private', strengthScore: 'private' });
  // Both changes must arrive in one request. Two separate requests could overwrite each other,
  // since each contains the full permissions.
  expect(app.server.requests(endpoints.userPermissions, 'put')).toHaveLength(1);
});

test('EditProfileScreen never makes an item public if it is hidden again immediately', async () => {
  const app = await renderScreen('editProfile', {}, { as: 'active-member' });
  const sent = () =>
    app.server
      .requests(endpoints.userPermissions, 'put')
      .map(({ body }) => textAt(body, 'location'));
  await app.tap('Hide Location');
  // Waits until the first change has been sent, so that the next two taps form a separate batch.
  await expect.poll(sent).toEqual(['Private']);
  await app.tap('Show Location');
  await app.tap('Hide Location');
  // The second batch ends where it began, and its request must contain the final value. A "Public"
  // in between would mean that the location was exposed for a moment.
  await expect.poll(sent).toEqual(['Private', 'Private']);
});

test('EditProfileScreen shows or hides the profile picture from Facebook', async () => {
  const app = await renderScreen('editProfile', {}, { as: 'active-member' });
  // The toggle appears only if a Facebook ID is in the store, so the test adds one to the loaded
  // state.
  const socialSettings = SocialSettings.make({ userId: 'active-member', facebookId: '5' });
  appStore.replaceState({ ...appStore.getState(), socialSettings });
  const shown = () => app.server.db.members.get('active-member')!.permissions!.facebookPhoto;
  await app.tap('Show Facebook Profile Picture');
  await expect.poll(shown).toBe('public');
  await app.tap('Hide Facebook Profile Picture');
  await expect.poll(shown).toBe('private');
});

test('EditProfileScreen shows no toggles until the permissions have loaded', async () => {
  const app = await renderScreen(
    'editProfile',
    {},
    {
      as: 'active-member',
      prepare: (server) => {
        // Without stored permissions, the editor can't fall back to known values when the request
        // fails, and shows the error instead of toggles.
        appStore.replaceState({ ...appStore.getState(), userPermissions: undefined });
        server.fail(endpoints.userPermissions, 500, 1, 'get');
      },
    },
  );
  await app.see('Try Again');
  await app.dontSee('Show Gender');
  await app.tap('Try Again');
  await app.tap('Hide Gender');
  await app.see('Show Gender');
  const sent = () => app.server.requests(endpoints.userPermissions, 'put')[0]?.body;
  // The request also contains items that weren't touched, such as the streak, with their current
  // values.
  await expect.poll(sent).toMatchObject({ gender: 'Private', streak: 'Public' });
});

test('EditProfileScreen does not open Facebook if the member keeps their photo', async () => {
  const app = await renderScreen('editProfile', {}, { as: 'active-member' });
  // Replaces `window.open`, so that no window opens and calls can be counted.
  const opened = vi.spyOn(window, 'open').mockReturnValue(null);
  // With a photo set, choosing the Facebook picture asks for confirmation first, which the test
  // then cancels.
  storeActions().setProfileImageId('photo');
  await app.tap('Profile');
  await app.tap('Use Facebook Profile Photo');
  await app.tap('Cancel');
  await app.dontSee('Delete Profile Photo?');
  expect(opened).not.toHaveBeenCalled();
});
