import { expect, onTestFinished, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { notificationTapped } from '#features/notifications/taps.ts';
import type { NativeHost } from '#host/channel.ts';
import { goTo, openHomeTab } from '#navigation/navigator.ts';
import type { LocalCloud } from '../../../standin/localCloud.ts';
import { openScreen } from '../../../tests/openScreen.tsx';

const withSelfies = {
  as: 'active-member',
  given: ({ world }: { world: { members: Map<string, { selfies: readonly string[] }> } }) => {
    world.members.get('active-member')!.selfies = ['selfie-1', 'selfie-lost', 'selfie-3'];
  },
};

test('photos that nobody has saved are deleted only if the member agrees, and only those they saw', async () => {
  const app = await openScreen('shareSelfie', {}, withSelfies);
  await app.tap('Photo 2');
  await app.see('Save Image');
  await app.tap('Photo 2');
  vi.stubGlobal('wexalHost', { call: async () => '/tmp/selfie.png' }); // whose photos are full
  await app.tap('Save Images');
  await app.see('Images save failed');

  await app.tap('Back');
  await app.see('Your photo will be deleted if you exit. This cannot be undone.');
  await app.tap('Back');
  await app.see('Save Images');
  expect(app.cloud.requests(endpoints.selfieUploads, 'delete')).toEqual([]);

  await app.tap('Back');
  await app.tap('Close and Delete');
  await app.seePage('notFound');
  const [deletion] = app.cloud.requests(endpoints.selfieUploads, 'delete');
  expect(deletion!.query.getAll('ids')).toEqual(['selfie-1', 'selfie-3']);
});

test('a cancelled share earns nothing, and after a real one the member leaves unasked', async () => {
  const app = await openScreen('shareSelfie', {}, withSelfies);
  const share = vi.fn<() => Promise<void>>();
  Object.assign(navigator, { share, canShare: () => true });
  onTestFinished(() => {
    for (const name of ['share', 'canShare']) Reflect.deleteProperty(navigator, name);
  });
  share.mockRejectedValueOnce(new DOMException('Cancelled', 'AbortError'));
  await app.tap('Share');
  await expect.poll(() => share).toHaveBeenCalledTimes(1);
  await app.tap('Share');
  await expect.poll(() => app.cloud.requests(endpoints.batchAchievements)).toHaveLength(1);
  expect(share).toHaveBeenCalledTimes(2);
  await app.control('Save Images');
  await app.tap('Back');
  await app.seePage('notFound');
});

test.each([
  ['gets all photos at once', ['files']],
  ['takes one at a time, and the second is cancelled', ['file', 'file']],
])('who cancels the share sheet loses no photo, where a phone %s', async (_how, sheets) => {
  const app = await openScreen('shareSelfie', {}, withSelfies);
  const shared: [method: string, file: unknown][] = [];
  const call: NativeHost['call'] = async (_channel, method, argument) => {
    if (method === 'writeTemporary') return (argument as { readonly name: string }).name;
    if (!sheets.includes(method)) throw Object.assign(new Error(method), { code: 'channel-error' });
    shared.push([method, argument]);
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
  await app.see('Your photo will be deleted if you exit. This cannot be undone.');
});

test('who has shared one of two photos is asked before the other is lost', async () => {
  const app = await openScreen('shareSelfie', {}, withSelfies);
  Object.assign(navigator, { share: async () => {}, canShare: () => true });
  onTestFinished(() => {
    for (const name of ['share', 'canShare']) Reflect.deleteProperty(navigator, name);
  });
  await app.tap('Photo 2');
  await app.tap('Share');
  await expect.poll(() => app.cloud.requests(endpoints.batchAchievements)).toHaveLength(1);
  await app.tap('Back');
  await app.see('Your photo will be deleted if you exit. This cannot be undone.');
});

test('photos from the trainer are shown over the home tab, but not over another page', async () => {
  const app = await openScreen('referWexal', {}, withSelfies);
  await app.tap('Demo with a Friend');
  await app.seePage('referWexalDemo');
  expect(app.cloud.requests(endpoints.selfieUploads)).toEqual([]);
  openHomeTab('home');
  await app.seePage('shareSelfie');
});

test('a photo that can not be loaded opens no page; what comes meanwhile is shown at home', async () => {
  const member = ({ world }: LocalCloud) => world.members.get('active-member')!;
  const given = (cloud: LocalCloud) => {
    member(cloud).selfies = ['selfie-lost'];
  };
  const app = await openScreen('app', {}, { as: 'active-member', given });
  await expect.poll(() => app.cloud.requests(endpoints.selfieImage)).toHaveLength(1);
  await app.tap('Explore');
  await app.seePage('app');
  member(app.cloud).selfies = ['selfie-1'];
  document.dispatchEvent(new Event('visibilitychange')); // the member comes back
  await app.see('Wexal 101');
  await app.seePage('app');
  await app.tap('Home');
  await app.seePage('shareSelfie');
});

test('who returns from the app with which they shared does not see deleted photos again', async () => {
  const app = await openScreen('app', {}, withSelfies);
  await app.see('Save Images');
  document.dispatchEvent(new Event('visibilitychange'));
  app.cloud.slow(endpoints.selfieUploads, 300, 1, 'delete');
  await app.tap('Close');
  await app.tap('Close and Delete');
  await expect.poll(() => app.cloud.requests(endpoints.selfieUploads, 'get')).toHaveLength(2);
  await expect.poll(() => app.cloud.requests(endpoints.selfieImage)).toHaveLength(4); // the lost one
  await app.seePage('app');
});

test('photos open by their notification wherever the member is, and once', async () => {
  const app = await openScreen('app', {}, { as: 'active-member' });
  await expect.poll(() => app.cloud.requests(endpoints.selfieUploads)).toHaveLength(1);
  goTo('help', {});
  withSelfies.given(app.cloud);
  for (let tap = 0; tap < 2; tap++) notificationTapped({ type: 'selfieShareNotification' });
  await app.see('Save Images');
  app.back();
  await app.tap('Close and Delete');
  await app.seePage('help');
});

test.each([
  ['comes home', ['Explore', 'Home']],
  ['refreshes', ['Try Again']],
])('photos that did not come are asked for again once the member %s', async (_when, taps) => {
  const given = (cloud: LocalCloud) => {
    withSelfies.given(cloud);
    cloud.fail(endpoints.selfieUploads);
    cloud.fail(endpoints.todayTile);
  };
  const app = await openScreen('app', {}, { as: 'active-member', given });
  await app.see('Try Again');
  await expect.poll(() => app.cloud.requests(endpoints.selfieUploads)).toHaveLength(1);
  for (const name of taps) await app.tap(name);
  await app.seePage('shareSelfie');
});
