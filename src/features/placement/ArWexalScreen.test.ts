/*
 * Tests the AR screens on a simulated phone. A test that needs AR stubs `wexalHost` with a mock
 * host that has a room view; the first test leaves it out and so gets the error. The long test
 * drives the hints by moving a fake clock.
 */
import { act } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import * as permissions from '#host/permissions.ts';
import { createMockHost } from '../../../mock-server/phone/mockHost.ts';
import { roomView } from '../../../mock-server/phone/roomView.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

beforeEach(() => {
  // Granted from the start, so no test has to answer a permission request.
  vi.spyOn(permissions, 'requestPermissionStatus').mockResolvedValue('granted');
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/**
 * Advances the clock inside `act`, so that React has applied the updates of the timers before the
 * next check.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

test('ArWexalSettingsScreen shows an error if the phone does not support AR, even when opened by URL', async () => {
  const app = await renderScreen('arWexalSettings', {}, { as: 'active-member' });
  await app.see(/^Sorry your phone does not support Wexal AR/);
  await app.tap('OK');
  await app.seePage('notFound');
});

test('ArWexalSettingsScreen offers to mark the wall manually 15 seconds after the terms are closed', async () => {
  vi.stubGlobal('wexalHost', createMockHost(roomView()));
  // With `shouldAdvanceTime` the fake clock also moves along with real time, so waiting for a text
  // can't hang.
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const app = await renderScreen('arWexalSettings', {}, { as: 'active-member' });
  await app.see('Terms and Conditions');
  // Longer than the 15 seconds of the timeout, yet the wall search only begins after 'Got it'.
  await pass(20_000);
  await app.tap('Got it');
  await app.see('More light required');
  await pass(2_000);
  await app.see('Move around to find a wall');
  await app.tap('Info');
  await app.see('Experiencing issues with AR?');
  await pass(4_000); // wait until the hint with the info button disappears
  await app.see('Capture');
  await app.tap('Reset');
  await app.see('Move around to find a wall');
  // 'Reset' has started the search anew, so the full 15 seconds have to pass again.
  await pass(15_000);
  await app.see('Wall not detected. Switch to manual.');
  await app.tap('Manual');
  await app.see('Move around to find the ground');
  await pass(2_000);
  await app.see('Position the marker at the base of your wall');
  // The marker hint lasts ten seconds, but the button for setting the marker stays.
  await pass(10_000);
  await app.dontSee('Position the marker at the base of your wall');
  await app.tap('Set marker');
  await app.see('Capture');
});

test('ArWexalScreen offers a retry if the model of the trainer fails to load', async () => {
  vi.stubGlobal('wexalHost', createMockHost(roomView()));
  let { fetch } = globalThis;
  const prepare = () => {
    // Reads `fetch` at the moment of stubbing, so that what is put back below is the one in use
    // just before.
    ({ fetch } = globalThis);
    vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  };
  const app = await renderScreen('arWexal', {}, { prepare });
  // This try still meets the failing `fetch`; the one after the restore succeeds.
  await app.tap('Retry');
  await app.see('Failed to load data');
  vi.stubGlobal('fetch', fetch);
  await app.tap('Retry');
  await app.dontSee('Failed to load data');
  expect(await app.seePage('arWexal')).toBeDefined();
});
