import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import * as clipFiles from '#features/formFeedback/clips/clipFiles.ts';
import { openScreen } from '../../../tests/openScreen.tsx';

test('all videos can be deleted once', async () => {
  const forget = vi.spyOn(clipFiles, 'forgetClipFiles');
  const app = await openScreen('lumeroSettings', {}, { as: 'active-member' });
  await app.tap('Delete all videos');
  await app.tap('Cancel');
  expect(app.cloud.requests(endpoints.userMediaDeletionRequest)).toEqual([]);
  await app.tap('Delete all videos');
  await app.tap('Yes, delete');
  await app.see(/Your deletion request was completed/);
  expect(forget).toHaveBeenCalledWith(); // what this phone has kept goes, too
  expect((await app.see('Delete all videos')).closest('button')).toBeNull();
});
