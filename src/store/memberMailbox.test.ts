import { expect, test, vi } from 'vitest';
import { createSessionChannel } from './memberMailbox.ts';
import { endSession } from './session.ts';

test('createSessionChannel drops the requests of the previous member', () => {
  const wishes = createSessionChannel<string>();
  wishes.put('of the first');
  endSession();
  wishes.put('of the second');
  const receive = vi.fn<(wish: string) => void>();
  wishes.open(receive);
  expect(receive.mock.calls).toEqual([['of the second']]);
});
