/*
 * Checks that `uploadEvents` passes on a server's error status, but not the status 200 of a
 * gateway's web page.
 */
import { expect, test, vi } from 'vitest';
import { uploadEvents } from './eventLogs.ts';

test.each([
  ['the status of the server', 401, '{}', 401],
  ['0 when a gateway responds with a web page', 200, '<html>Welcome!</html>', 0],
])('uploadEvents returns %s', async (_what, status, body, outcome) => {
  vi.stubGlobal('fetch', async () => new Response(body, { status }));
  expect(await uploadEvents({ id: 'a', body: '' }, 'system-logs', 'prod')).toBe(outcome);
});
