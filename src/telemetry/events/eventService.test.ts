/*
 * Checks that events still reach the server when the lasting queue rejects them, by way of the
 * memory queue that the service then creates.
 */
import { expect, test, vi } from 'vitest';
import { now } from '#models/kernel/dateTime.ts';
import type { UploadBatch } from './batches.ts';
import { memoryQueue } from './eventQueue.ts';
import { startEventService } from './eventService.ts';
import { eventPayload } from './payload.ts';

test('startEventService sends events even if the disk is full', async () => {
  vi.useFakeTimers();
  const upload = vi.fn<UploadBatch>().mockResolvedValue(200);
  const fullDisk = { ...memoryQueue(), add: () => Promise.reject(new Error('The disk is full')) };
  const event = { event: 'signOut', properties: {}, at: now() } as const;
  const origin = { userId: 'alex', sessionId: 's' };
  await startEventService(fullDisk, upload).store([eventPayload(event, origin)]);
  // Enough for the packing after 120 seconds and the upload 5 seconds later.
  await vi.advanceTimersByTimeAsync(130_000);
  expect(upload).toHaveBeenCalledOnce();
  expect(upload.mock.calls[0]![0].body).toContain('"name":"Sign Out"');
});
