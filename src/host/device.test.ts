import { expect, test, vi } from 'vitest';
import { deviceId } from './device.ts';

test('a device that has no room for its id has one all the same', () => {
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('No space left', 'QuotaExceededError');
  });
  const id = deviceId();
  expect(id).not.toBe('');
  expect(deviceId()).toBe(id);
  expect(localStorage).toHaveLength(0);
});
