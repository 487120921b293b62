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

test('a position beyond the last member stands for that one, and what is no position fails', () => {
  expect([6, 7, 8].map((at) => PigeonSensorLocation.read(at))).toEqual([
    'foot',
    'noData',
    'noData',
  ]);
  for (const wrong of [-1, 'length', 0.5])
    expect(() => PigeonSensorLocation.read(wrong)).toThrow('PigeonSensorLocation');
});
