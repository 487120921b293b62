/*
 * Turns heart-rate monitor messages into the positional lists that cross the native channel, and
 * back again. Each field object drives both the codec and, through `Shape`, the type of the same
 * name, so the two can't drift apart. Reordering fields or enumeration values changes the wire
 * format, and the native side must change with it.
 */
import { atPosition, channelRecord } from '../kernel/channel.ts';
import type { ValueOf } from '../kernel/codecs.ts';
import type { Shape } from '../kernel/record.ts';
import { optional } from '../kernel/record.ts';
import type { HRMDevice } from './heartRateMonitor.ts';
import { hrmDeviceFields } from './heartRateMonitor.ts';

// Messages between the app and the native shell about heart-rate monitors.

export const PigeonBleState = atPosition('PigeonBleState', [
  'notPermitted',
  'notAvailable',
  'available',
]);
export type PigeonBleState = ValueOf<typeof PigeonBleState>;

/**
 * `noData` has to stay last, because `atPosition` reads an index beyond the end as the last value:
 * 8 becomes `noData`.
 */
export const PigeonSensorLocation = atPosition('PigeonSensorLocation', [
  'other',
  'chest',
  'wrist',
  'finger',
  'hand',
  'earLobe',
  'foot',
  'noData',
]);
export type PigeonSensorLocation = ValueOf<typeof PigeonSensorLocation>;

const bleAvailabilityMessageFields = {
  state: PigeonBleState,
};
export interface BleAvailabilityMessage extends Shape<typeof bleAvailabilityMessageFields> {}
export const BleAvailabilityMessage = channelRecord<BleAvailabilityMessage>(
  'BleAvailabilityMessage',
  bleAvailabilityMessageFields,
);

const bodySensorLocationMessageFields = {
  location: optional(PigeonSensorLocation),
};
export interface BodySensorLocationMessage extends Shape<typeof bodySensorLocationMessageFields> {}
export const BodySensorLocationMessage = channelRecord<BodySensorLocationMessage>(
  'BodySensorLocationMessage',
  bodySensorLocationMessageFields,
);

/**
 * The list order comes from `hrmDeviceFields`, so reordering the fields there changes this message
 * too.
 */
export const HrmDeviceMessage = channelRecord<HRMDevice>('HrmDeviceMessage', hrmDeviceFields);
