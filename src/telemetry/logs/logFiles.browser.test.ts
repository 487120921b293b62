/*
 * Follows log lines from the logger to real files in the browser. The steps build on each other,
 * because unsaved lines and the full-disk state stay in the module between them.
 */
import { expect, test, vi } from 'vitest';
import { temporaryFiles } from '#host/temporaryFiles.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { joinLogFiles, startFileLogging } from './logFiles.ts';

const log = namedLogger('Test');
const sharedLines = async () => (await (await joinLogFiles()).text()).match(/line \w+/g);

test('logged lines are written again after a failed write, but dropped when the disk is full', async () => {
  const files = temporaryFiles('wexal-mobile-logs');
  await files.append('wexal-mobile-logs.0.log', 'line stale');
  // Leaves a gap at index 1, so file 0 counts as stale and its line must disappear.
  await files.append('wexal-mobile-logs.2.log', '');
  startFileLogging();
  log.info('line one');
  expect(await sharedLines()).toEqual(['line one']);

  const write = vi.spyOn(FileSystemFileHandle.prototype, 'createWritable');
  write.mockRejectedValueOnce(new DOMException('in use', 'NoModificationAllowedError'));
  log.info('line two');
  expect(await sharedLines()).toEqual(['line one']);
  expect(await sharedLines()).toEqual(['line one', 'line two']);

  // Unlike the error before, this one stops all later writes, so line four is missing too.
  write.mockRejectedValueOnce(new DOMException('full', 'QuotaExceededError'));
  log.info('line three');
  expect(await sharedLines()).toEqual(['line one', 'line two']);
  log.info('line four');
  expect(await sharedLines()).toEqual(['line one', 'line two']);
});
