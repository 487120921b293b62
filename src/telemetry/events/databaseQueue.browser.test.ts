/*
 * Checks against the browser's database that rewriting batches and removing one at the same time
 * don't conflict.
 */
import { expect, test } from 'vitest';
import { databaseQueues } from './databaseQueue.ts';

test('changeBatches changes all saved batches, and does not restore a removed one', async () => {
  const queue = databaseQueues(['test-logs'])('test-logs');
  for (const id of ['1', '2']) {
    await queue.add(new Map([[id, `event ${id}`]]));
    await queue.pack(([text]) => ({ id, text: text! }));
  }
  // Not awaited, so that the removal is requested while the change is still under way.
  const changing = queue.changeBatches((text) => text.toUpperCase());
  await queue.removeBatch('2');
  expect(await changing).toEqual(
    new Map([
      ['1', 'event 1'],
      ['2', 'event 2'],
    ]),
  );
  expect(await queue.batchIds()).toEqual(['1']);
  expect(await queue.readBatch('1')).toBe('EVENT 1');
});
