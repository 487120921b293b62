/*
 * Checks that a device id survives a failed save, and what is read from different user agents.
 */
import { expect, test, vi } from 'vitest';
import { deviceId, deviceIdentity } from './device.ts';

test('deviceId returns the same id again when storage is full', () => {
  const setItem = () => {
    throw new DOMException('No space left', 'QuotaExceededError');
  };
  // Storage never returns an id here, so equal ids can only come from memory.
  vi.stubGlobal('localStorage', { getItem: () => null, setItem, clear: () => {} });
  const id = deviceId();
  expect(id).not.toBe('');
  expect(deviceId()).toBe(id);
});

// K and Mobile are placeholders, not models, so the browser's name replaces them.
test.each([
  ['(Linux; Android 14; Pixel 7 Build/UQ1A.240205.002; wv) Chrome/120.0', 'Pixel 7', '14'],
  ['(Linux; Android 10; K) Chrome/124.0', 'Chrome/124', '10'],
  ['(Android 13; Mobile; rv:125.0) Firefox/125.0', 'Firefox/125', '13'],
  ['(X11; Linux x86_64) Chrome/147.0', 'Chrome/147', ''],
])('deviceIdentity identifies %s as %s', (userAgent, model, osVersion) => {
  vi.stubGlobal('navigator', { userAgent });
  expect(deviceIdentity()).toMatchObject({ model, osVersion });
});
