import { expect, test, vi } from 'vitest';
import { endSession } from './session.ts';
import { createSessionChannel } from './sessionChannel.ts';

test('createSessionChannel drops the requests of the previous member', () => {
  const wishes = createSessionChannel<string>();
  wishes.put('of the first');
  endSession();
  wishes.put('of the second');
  const receive = vi.fn<(wish: string) => void>();
  wishes.open(receive);
  expect(receive.mock.calls).toEqual([['of the second']]);
});
