import { expect, test } from 'vitest';
import { NativeHealthConnectPermission } from '../devices/nativeHealth.ts';
import { PigeonSensorLocation } from '../devices/nativeHeartRate.ts';
import { WatchStateFlagsMessage, WatchStateMessage } from '../devices/nativeWatch.ts';

test('a native channel carries lists in field order, and positions for members', () => {
  expect(NativeHealthConnectPermission.write({ accessType: 'write', record: 'heartRate' })).toEqual(
    [1, 4],
  );
  const flags = WatchStateFlagsMessage.make({ paused: true });
  const message = WatchStateMessage.make({ state: 'inactive', flags });
  const list = [1, [null, true, null, null, null, null, null, null], null];
  expect(WatchStateMessage.write(message)).toEqual(list);
  expect(WatchStateMessage.read(list)).toEqual(message);
});

test('a position that no member has fails the read', () => {
  expect(PigeonSensorLocation.read(7)).toBe('noData');
  for (const wrong of [8, -1, 'length', 0.5])
    expect(() => PigeonSensorLocation.read(wrong)).toThrow('PigeonSensorLocation');
});
