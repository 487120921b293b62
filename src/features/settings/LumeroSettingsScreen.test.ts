/*
 * Cancels the deletion of all videos once and then confirms it, checking the server, the cached
 * clips and the row.
 */
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import * as clipFiles from '#features/formFeedback/clipFiles.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

test('LumeroSettingsScreen deletes all videos after a confirmation, and then disables the row', async () => {
  // The spy records the calls and still runs the real function.
  const forget = vi.spyOn(clipFiles, 'forgetClipFiles');
  const app = await renderScreen('lumeroSettings', {}, { as: 'active-member' });
  await app.tap('Delete all videos');
  await app.tap('Cancel');
  expect(app.server.requests(endpoints.userMediaDeletionRequest)).toEqual([]);
  await app.tap('Delete all videos');
  await app.tap('Yes, delete');
  await app.see(/Your deletion request was completed/);
  expect(forget).toHaveBeenCalledWith(); // clears the clips cached on the phone
  // A disabled row gets no tap handler, and its text then has no button around it.
  expect((await app.see('Delete all videos')).closest('button')).toBeNull();
});
