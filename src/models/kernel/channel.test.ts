/*
 * Checks the positional wire format with real messages: field order, nested lists, nulls for unset
 * fields, and enumeration indexes inside and outside their range.
 */
import { expect, test } from 'vitest';
import { NativeHealthConnectPermission } from '../devices/nativeHealth.ts';
import { PigeonSensorLocation } from '../devices/nativeHeartRate.ts';
import { WatchStateFlagsMessage, WatchStateMessage } from '../devices/nativeWatch.ts';

test('channelRecord writes lists in the order of the fields, and enumeration values as indexes', () => {
  expect(NativeHealthConnectPermission.write({ accessType: 'write', record: 'heartRate' })).toEqual(
    [1, 4],
  );
  const flags = WatchStateFlagsMessage.make({ paused: true });
  const message = WatchStateMessage.make({ state: 'inactive', flags });
  // `inactive` is index 1, `paused` is the second of eight flags, and the final null is the unset
  // `pauseDuration`. Reading the nulls gives back a message equal to the original.
  const list = [1, [null, true, null, null, null, null, null, null], null];
  expect(WatchStateMessage.write(message)).toEqual(list);
  expect(WatchStateMessage.read(list)).toEqual(message);
});

test('atPosition reads an index beyond the end as the last value, and throws for invalid indexes', () => {
  expect([6, 7, 8].map((index) => PigeonSensorLocation.read(index))).toEqual([
    'foot',
    'noData',
    'noData',
  ]);
  // Only indexes that are too large are clamped. -1 and 0.5 find no element, and a string is
  // refused before the lookup.
  for (const wrong of [-1, 'length', 0.5])
    expect(() => PigeonSensorLocation.read(wrong)).toThrow('PigeonSensorLocation');
});
