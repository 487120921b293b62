/*
 * Checks that log-out empties a session channel: a request put before `endSession()` is lost,
 * while a later one waits until the channel opens.
 */
import { expect, test, vi } from 'vitest';
import { endSession } from './session.ts';
import { createSessionChannel } from './sessionChannel.ts';

test('createSessionChannel drops the requests of the previous member', () => {
  const requests = createSessionChannel<string>();
  requests.put('of the first');
  endSession();
  requests.put('of the second');
  const receive = vi.fn<(request: string) => void>();
  requests.open(receive);
  expect(receive.mock.calls).toEqual([['of the second']]);
});
