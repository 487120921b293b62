/*
 * Lets the member request hang and moves a fake clock forward, to show that interval ticks don't
 * pile up requests.
 */
import { renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { useVerificationCheck } from './useVerificationCheck.ts';

test('useVerificationCheck sends one request at a time', async () => {
  const server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  await signInWithPassword('unverified-member@wexal.test', 'wexal-sample');
  const asked = () => server.requests(endpoints.userInfo).length;
  // A baseline, so that requests made during the sign-in don't count.
  const before = asked();
  server.hang(endpoints.userInfo, Infinity);
  vi.useFakeTimers();
  renderHook(() => useVerificationCheck(true, () => {}));
  await vi.advanceTimersByTimeAsync(29_000);
  // The ticks at 5, 10, 15, 20 and 25 seconds were skipped because the first check was pending.
  expect(asked()).toBe(before + 1);
  await vi.advanceTimersByTimeAsync(29_000);
  expect(asked()).toBe(before + 2);
});
