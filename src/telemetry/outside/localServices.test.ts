/*
 * Checks that a playing video doesn't hold up the polling of flags, with fake timers and a stubbed
 * `fetch`.
 */
import { expect, test, vi } from 'vitest';
import { localServices } from './localServices.ts';
import type { FlagContext } from './services.ts';

const context: FlagContext = {
  environment: 'prod',
  email: undefined,
  user: { key: 'phone', anonymous: true, attributes: {} },
};

test('localServices updates the flags while a video plays', async () => {
  vi.useFakeTimers();
  const video = document.body.appendChild(document.createElement('video'));
  // An own property hides the read-only `paused` getter of the element.
  Object.defineProperty(video, 'paused', { value: false });
  const flags = { server_maintenance_active: false };
  vi.stubGlobal('fetch', async () => Response.json(flags));
  const client = localServices().connectFlags(context, () => {});
  await client.ready;
  flags.server_maintenance_active = true;
  // Polls are 5 seconds apart, so 6 seconds cover exactly one more, which reads the changed
  // `flags` object.
  await vi.advanceTimersByTimeAsync(6_000);
  expect(client.isOn('server_maintenance_active')).toBe(true);
  client.close();
  video.remove();
});
