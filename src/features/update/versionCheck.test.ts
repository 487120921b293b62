import { expect, onTestFinished, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { isDialogOpen } from '#design/layer/openDialog.ts';
import { endSession } from '#store/session.ts';
import { fetchFrom } from '../../../standin/fetchFrom.ts';
import { createLocalCloud } from '../../../standin/localCloud.ts';
import { closeUpdateScreen } from './showUpdateScreen.tsx';
import { followVersionRequirements } from './versionCheck.ts';

test('followVersionRequirements shows a required update even if the member logs out during the request', async () => {
  const cloud = createLocalCloud();
  vi.stubGlobal('fetch', fetchFrom(cloud));
  cloud.reply(endpoints.minimumSupportedVersion, { body: { major: 99, minor: 0, patch: 0 } }, 2);
  cloud.slow(endpoints.minimumSupportedVersion, 1_000, 1);
  onTestFinished(closeUpdateScreen);
  followVersionRequirements();
  await expect.poll(() => cloud.requests(endpoints.minimumSupportedVersion)).toHaveLength(1);
  endSession();
  await expect.poll(isDialogOpen).toBe(true);
});
