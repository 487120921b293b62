import { render } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { serviceAddress } from '#api/hosts.ts';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { fetchPicture } from '#design/images/fetchPicture.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { selectFromStore } from '#store/appStore.ts';
import { endSession } from '#store/session.ts';

const size = { width: 160, height: 90 };
const spyOnRequests = () => vi.spyOn(globalThis, 'fetch');
let send: ReturnType<typeof spyOnRequests>;
const asked = () => send.mock.calls.filter(([url]) => (url as string).includes('/assets/'));

const seePicture = () =>
  expect.poll(() => document.querySelector('img')?.naturalWidth).toBeGreaterThan(0);

/** The phone loses its connection, or finds it again. */
function setOnline(isOnline: boolean): void {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
  dispatchEvent(new Event(isOnline ? 'online' : 'offline'));
}

beforeEach(async () => {
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  send = spyOnRequests();
});

test('a picture is fetched once, with the member’s token, until they log out', async () => {
  render(<AssetImage assetId="push-day" size={size} />);
  await seePicture();
  await fetchPicture('push-day', size);
  expect(asked()).toHaveLength(1);
  const [url, init] = asked()[0]!;
  expect(url).toMatch(`${serviceAddress('wexal')}/assets/push-day?height=`);
  const token = selectFromStore((state) => state.secureStorage.token);
  expect(new Headers(init?.headers).get('Authorization')).toBe(`Bearer ${token}`);

  endSession();
  await fetchPicture('push-day', size);
  expect(asked()).toHaveLength(2);
});

test('a picture that could not be had comes when the connection is back', async () => {
  setOnline(false);
  send.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  render(<AssetImage assetId="leg-day" size={size} />);
  await expect.poll(asked).toHaveLength(1);
  expect(document.querySelector('img')).toBeNull();
  setOnline(true);
  await seePicture();
});
