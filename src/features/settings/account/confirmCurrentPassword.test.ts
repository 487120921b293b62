/*
 * Checks which verdict follows from the status and body of a response. A success counts only with
 * an `id_token`, and of the failures only 400 and 403 mean a wrong password.
 */
import { expect, test, vi } from 'vitest';
import { confirmCurrentPassword } from './confirmCurrentPassword.ts';

test.each([
  { status: 200, body: { id_token: 'token' }, verdict: 'right' },
  { status: 200, body: 'Welcome to our hotel', verdict: 'unchecked' },
  { status: 400, body: {}, verdict: 'wrong' },
  { status: 403, body: {}, verdict: 'wrong' },
  { status: 429, body: {}, verdict: 'unchecked' },
  { status: 500, body: {}, verdict: 'unchecked' },
])(
  'confirmCurrentPassword rates the password as $verdict after a response with status $status',
  async ({ status, body, verdict }) => {
    vi.useFakeTimers();
    vi.stubGlobal('fetch', async () => Response.json(body, { status }));
    const check = confirmCurrentPassword('email', 'secret');
    // Advances the fake timers while the check is pending, so that waits on them can't stall the
    // test.
    await vi.runAllTimersAsync();
    expect(await check).toBe(verdict);
  },
);
