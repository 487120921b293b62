import { expect, test, vi } from 'vitest';
import { signWithDeviceKey } from './deviceKey.ts';
import { hasMockServer } from './mockServer.ts';
import { pushClient } from './push.ts';

test('pushClient and signWithDeviceKey send no requests when the build uses real servers', async () => {
  const fetch = vi.fn<typeof globalThis.fetch>();
  vi.stubGlobal('fetch', fetch);
  vi.stubEnv('VITE_WEXAL_PROD', 'https://api.example.org');
  await pushClient.login('alex');
  expect(await pushClient.subscriptionId()).toBeUndefined();
  expect(await signWithDeviceKey('key', 'text')).toBeUndefined();
  expect(fetch).not.toHaveBeenCalled();
});

test('a build with an empty copy of .env.example uses the mock server', () => {
  vi.stubEnv('VITE_WEXAL', '');
  expect(hasMockServer()).toBe(true);
});
