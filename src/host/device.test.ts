import { expect, test, vi } from 'vitest';
import { deviceId } from './device.ts';

test('a device that has no room for its id has one all the same', () => {
  const setItem = () => {
    throw new DOMException('No space left', 'QuotaExceededError');
  };
  vi.stubGlobal('localStorage', { getItem: () => null, setItem, clear: () => {} });
  const id = deviceId();
  expect(id).not.toBe('');
  expect(deviceId()).toBe(id);
});
