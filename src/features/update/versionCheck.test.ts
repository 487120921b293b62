/*
 * Tests that a log-out during the version request doesn't suppress a required update, using a
 * server that demands version 99.0.0.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { isDialogOpen } from '#design/layer/openDialog.ts';
import { endSession } from '#store/session.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { closeUpdateScreen } from './showUpdateScreen.tsx';
import { checkVersionOnResume } from './versionCheck.ts';

test('checkVersionOnResume shows a required update even if the member logs out during the request', async () => {
  const server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  server.reply(endpoints.minimumSupportedVersion, { body: { major: 99, minor: 0, patch: 0 } }, 2);
  // The delay leaves time to log out while the request is still open.
  server.slow(endpoints.minimumSupportedVersion, 1_000, 1);
  onTestFinished(closeUpdateScreen);
  checkVersionOnResume();
  // Ending the session before the request has gone out would miss the case under test.
  await expect.poll(() => server.requests(endpoints.minimumSupportedVersion)).toHaveLength(1);
  endSession();
  await expect.poll(isDialogOpen).toBe(true);
});
