/*
 * Checks that polling for the verified email address doesn't pile up requests when the server
 * stops answering.
 */
import { renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { fetchFrom } from '../../../../standin/fetchFrom.ts';
import { createLocalCloud } from '../../../../standin/localCloud.ts';
import { useVerificationCheck } from './useVerificationCheck.ts';

test('useVerificationCheck sends one request at a time', async () => {
  const cloud = createLocalCloud();
  vi.stubGlobal('fetch', fetchFrom(cloud));
  await signInWithPassword('unverified-member@wexal.test', 'wexal-sample');
  const asked = () => cloud.requests(endpoints.userInfo).length;
  // Signing in has already requested the user info, so the test counts from here.
  const before = asked();
  cloud.hang(endpoints.userInfo, Infinity);
  vi.useFakeTimers();
  renderHook(() => useVerificationCheck(true, () => {}));
  await vi.advanceTimersByTimeAsync(29_000);
  expect(asked()).toBe(before + 1);
  await vi.advanceTimersByTimeAsync(29_000);
  // The server answers none of these requests, yet 58 seconds bring just two: the next one isn't
  // sent while the first is still open.
  expect(asked()).toBe(before + 2);
});
