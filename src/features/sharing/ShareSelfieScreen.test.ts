/*
 * Covers the selfie page and the two ways in which photos from the server reach it: the check on
 * the home tab and a tapped notification. The mock server keeps the photo ids of each member, and
 * its recorded requests show what was loaded or deleted. Sharing is simulated either with the
 * share functions of the browser or with a stubbed native host. Much of it concerns the rule that
 * unsaved photos are deleted only after the member confirms.
 */
import { act } from '@testing-library/react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { notificationTapped } from '#features/notifications/taps.ts';
import type { NativeHost } from '#host/channel.ts';
import { goTo, openHomeTab } from '#navigation/navigator.ts';
import type { MockServer } from '../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

/**
 * Three ids are stored, but selfie-lost cannot be loaded, so the page shows two photos.
 */
const withSelfies = {
  as: 'active-member',
  prepare: ({ db }: { db: { members: Map<string, { selfies: readonly string[] }> } }) => {
    db.members.get('active-member')!.selfies = ['selfie-1', 'selfie-lost', 'selfie-3'];
  },
};

test('ShareSelfieScreen deletes unsaved photos only after confirmation, and only those that were shown', async () => {
  const app = await renderScreen('shareSelfie', {}, withSelfies);
  // Tapping a photo toggles its selection. With one of two left the button uses the singular, and
  // the second tap selects both again.
  await app.tap('Photo 2');
  await app.see('Save Image');
  await app.tap('Photo 2');
  vi.stubGlobal('wexalHost', { call: async () => '/tmp/selfie.png' }); // saving fails, because the storage is full
  await app.tap('Save Images');
  await app.see('Images save failed');

  await app.tap('Back');
  await app.see('Your photo will be deleted if you exit. This cannot be undone.');
  // This second Back closes only the dialog. The page stays open and no deletion has been sent.
  await app.tap('Back');
  await app.see('Save Images');
  expect(app.server.requests(endpoints.selfieUploads, 'delete')).toEqual([]);

  await app.tap('Back');
  await app.tap('Close and Delete');
  await app.seePage('notFound');
  const [deletion] = app.server.requests(endpoints.selfieUploads, 'delete');
  // The photo that failed to load was not seen by the member, so its id must not be in the
  // request.
  expect(deletion!.query.getAll('ids')).toEqual(['selfie-1', 'selfie-3']);
});

test('ShareSelfieScreen saves all photos, even if the browser cancels a download when another one follows', async () => {
  const saved: string[] = [];
  let starting: NodeJS.Timeout | undefined;
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function save(
    this: HTMLAnchorElement,
  ) {
    // Imitates a browser in which a new click cancels a download that has not started yet. Two
    // clicks within 100 ms would leave just wexal_selfie-2.png in the list, so the page has to
    // space them out.
    clearTimeout(starting);
    starting = setTimeout(() => saved.push(this.download), 100);
  });
  const app = await renderScreen('shareSelfie', {}, withSelfies);
  await app.tap('Save Images');
  await app.see('Images saved');
  expect(saved).toEqual(['wexal_selfie.png', 'wexal_selfie-2.png']);
});

test('ShareSelfieScreen gives no achievement for a canceled share, and closes without a dialog after a real one', async () => {
  const app = await renderScreen('shareSelfie', {}, withSelfies);
  const share = vi.fn<() => Promise<void>>();
  Object.assign(navigator, { share, canShare: () => true });
  onTestFinished(() => {
    for (const name of ['share', 'canShare']) Reflect.deleteProperty(navigator, name);
  });
  // An AbortError is how the share function of the browser reports that the member closed the
  // sheet. The next call resolves and counts as a real share.
  share.mockRejectedValueOnce(new DOMException('Cancelled', 'AbortError'));
  await app.tap('Share');
  await expect.poll(() => share).toHaveBeenCalledTimes(1);
  await app.tap('Share');
  // A single request after two shares shows that the canceled one earned nothing.
  await expect.poll(() => app.server.requests(endpoints.batchAchievements)).toHaveLength(1);
  expect(share).toHaveBeenCalledTimes(2);
  await app.control('Save Images');
  // Everything was shared, so going back leads straight out without the question about deletion.
  await app.tap('Back');
  await app.seePage('notFound');
});

// The second column lists the host methods that the phone supports, and also the exact order in
// which they should be called.
test.each([
  ['shares all photos at once', ['files']],
  ['shares one photo at a time, with the second one canceled', ['file', 'file']],
])(
  'ShareSelfieScreen keeps the photos after a canceled share on a phone that %s',
  async (_how, sheets) => {
    const app = await renderScreen('shareSelfie', {}, withSelfies);
    const shared: [method: string, file: unknown][] = [];
    const call: NativeHost['call'] = async (_channel, method, argument) => {
      if (method === 'writeTemporary') return (argument as { readonly name: string }).name;
      // An unsupported method fails like a missing channel. In the second case this rejects files,
      // and the app falls back to one file call for each photo.
      if (!sheets.includes(method))
        throw Object.assign(new Error(method), { code: 'channel-error' });
      shared.push([method, argument]);
      // Only the last sheet is canceled. With one sheet, 1 < 1 is false at once; with two, 1 < 2
      // succeeds and 2 < 2 does not.
      return { success: shared.length < sheets.length, destination: null };
    };
    vi.stubGlobal('wexalHost', { call });
    await app.tap('Share');
    await expect.poll(() => shared.map(([method]) => method)).toEqual(sheets);
    const [first, second] = ['wexal_selfie.png', 'wexal_selfie-2.png'];
    expect(shared.map(([, file]) => file)).toMatchObject(
      sheets.length === 1
        ? [{ fileNames: [first, second] }]
        : [{ fileName: first }, { fileName: second }],
    );
    await app.control('Save Images');
    await app.tap('Back');
    // One canceled sheet is enough to keep the photos unsaved, even if the first of two was
    // shared.
    await app.see('Your photo will be deleted if you exit. This cannot be undone.');
  },
);

test('ShareSelfieScreen asks for confirmation if only one of two photos was shared', async () => {
  const app = await renderScreen('shareSelfie', {}, withSelfies);
  Object.assign(navigator, { share: async () => {}, canShare: () => true });
  onTestFinished(() => {
    for (const name of ['share', 'canShare']) Reflect.deleteProperty(navigator, name);
  });
  // Deselects the second photo, so the share covers only the first. It still earns the
  // achievement, but the other photo would be lost on leaving.
  await app.tap('Photo 2');
  await app.tap('Share');
  await expect.poll(() => app.server.requests(endpoints.batchAchievements)).toHaveLength(1);
  await app.tap('Back');
  await app.see('Your photo will be deleted if you exit. This cannot be undone.');
});

test.each([
  ['routineReminderNotification', undefined],
  ['createCustomWorkoutNotification', 'Name Your Workout'],
])(
  'ShareSelfieScreen lets the member return to an unsaved photo after a %s',
  async (type, dialog) => {
    // The photo is passed in directly as a blob, so it is not loaded from the server.
    const extra = [{ photo: new Blob(['selfie']) }];
    const app = await renderScreen('shareSelfie', { extra }, { as: 'active-member' });
    await app.see('Save Image');
    notificationTapped({ type });
    await app.seePage('app');
    if (dialog !== undefined) {
      await app.see(dialog);
      await app.dontSee('Are you sure?');
      // If the notification opened a dialog on the home page, that has to close first. The call
      // goes past the simulated user, so act is needed to apply the React updates.
      act(app.back);
    }
    await app.tap('Back');
    // The page comes back with the same extra, so the photo has survived the detour.
    expect((await app.seePage('shareSelfie')).values).toMatchObject({ extra });
    await app.tap('Close');
    await app.tap('Close and Delete');
    await app.seePage('app');
    await app.dontSee('Close and Delete');
  },
);

test('usePendingSelfies shows photos from the trainer on the home tab, but not on top of another page', async () => {
  const app = await renderScreen('referWexal', {}, withSelfies);
  await app.tap('Demo with a Friend');
  await app.seePage('referWexalDemo');
  // The check has not run at all, since the member has not been on the home tab yet.
  expect(app.server.requests(endpoints.selfieUploads)).toEqual([]);
  openHomeTab('home');
  await app.seePage('shareSelfie');
});

test('usePendingSelfies opens no page if a photo fails to load, and shows later ones on the home tab', async () => {
  const member = ({ db }: MockServer) => db.members.get('active-member')!;
  const prepare = (server: MockServer) => {
    member(server).selfies = ['selfie-lost'];
  };
  const app = await renderScreen('app', {}, { as: 'active-member', prepare });
  // Waiting for the image request makes sure that the failed attempt has really happened before
  // the page is checked.
  await expect.poll(() => app.server.requests(endpoints.selfieImage)).toHaveLength(1);
  await app.tap('Explore');
  await app.seePage('app');
  member(app.server).selfies = ['selfie-1'];
  document.dispatchEvent(new Event('visibilitychange')); // the member returns to the app
  await app.see('Wexal 101');
  // The new photo is available by now, but the member is on another tab, so it has to wait until
  // Home is tapped.
  await app.seePage('app');
  await app.tap('Home');
  await app.seePage('shareSelfie');
});

test('usePendingSelfies does not show photos again while they are being deleted', async () => {
  const app = await renderScreen('app', {}, withSelfies);
  await app.see('Save Images');
  document.dispatchEvent(new Event('visibilitychange'));
  // The delay keeps the photos on the server while the next check runs. The first check requested
  // three images and the second only selfie-lost, 3 + 1 = 4, because the two that are being
  // deleted are skipped.
  app.server.slow(endpoints.selfieUploads, 300, 1, 'delete');
  await app.tap('Close');
  await app.tap('Close and Delete');
  await expect.poll(() => app.server.requests(endpoints.selfieUploads, 'get')).toHaveLength(2);
  await expect.poll(() => app.server.requests(endpoints.selfieImage)).toHaveLength(4); // the fourth is for the missing photo
  await app.seePage('app');
});

test('openSelfies opens the photos from a notification on any page, and only once', async () => {
  const app = await renderScreen('app', {}, { as: 'active-member' });
  // The automatic check must have found nothing before the photos are added, so that only the
  // notification can open them.
  await expect.poll(() => app.server.requests(endpoints.selfieUploads)).toHaveLength(1);
  goTo('help', {});
  withSelfies.prepare(app.server);
  // Both taps arrive before the photos have loaded. If each opened a page, one Back with its
  // confirmation would not lead to help.
  for (let tap = 0; tap < 2; tap++) notificationTapped({ type: 'selfieShareNotification' });
  await app.see('Save Images');
  app.back();
  await app.tap('Close and Delete');
  await app.seePage('help');
});

// The last column holds the buttons to tap, in order, that should bring about the new load.
test.each([
  ['returns to the home tab', ['Explore', 'Home']],
  ['reloads the home tab', ['Try Again']],
])(
  'usePendingSelfies loads the photos again after a failure when the member %s',
  async (_when, taps) => {
    const prepare = (server: MockServer) => {
      withSelfies.prepare(server);
      server.fail(endpoints.selfieUploads);
      // The failing tile brings up the Try Again button on the home tab, which the second case
      // needs.
      server.fail(endpoints.todayTile);
    };
    const app = await renderScreen('app', {}, { as: 'active-member', prepare });
    await app.see('Try Again');
    // This one request is the failed one, so the selfie page below can only come from a later
    // load.
    await expect.poll(() => app.server.requests(endpoints.selfieUploads)).toHaveLength(1);
    for (const name of taps) await app.tap(name);
    await app.seePage('shareSelfie');
  },
);
