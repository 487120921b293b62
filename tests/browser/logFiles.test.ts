import { expect, test, vi } from 'vitest';
import { namedLogger } from '#telemetry/logger.ts';
import { joinLogFiles, startFileLogging } from '#telemetry/logs/logFiles.ts';

const log = namedLogger('Test');
const sharedLines = async () => (await (await joinLogFiles()).text()).match(/line \w+/g);

test('what is logged can be shared; a failing write keeps it, a full disk does not', async () => {
  startFileLogging();
  log.info('line one');
  expect(await sharedLines()).toEqual(['line one']);

  const write = vi.spyOn(FileSystemFileHandle.prototype, 'createWritable');
  write.mockRejectedValueOnce(new DOMException('in use', 'NoModificationAllowedError'));
  log.info('line two');
  expect(await sharedLines()).toEqual(['line one']);
  expect(await sharedLines()).toEqual(['line one', 'line two']);

  write.mockRejectedValueOnce(new DOMException('full', 'QuotaExceededError'));
  log.info('line three');
  expect(await sharedLines()).toEqual(['line one', 'line two']);
  log.info('line four');
  expect(await sharedLines()).toEqual(['line one', 'line two']);
});
