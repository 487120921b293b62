import { text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { keyed, optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

export const PigeonBleState = wireEnum('PigeonBleState', {
  notPermitted: 'notPermitted',
  notAvailable: 'notAvailable',
  available: 'available',
});
export type PigeonBleState = MemberOf<typeof PigeonBleState>;

export const PigeonSensorLocation = wireEnum('PigeonSensorLocation', {
  other: 'other',
  chest: 'chest',
  wrist: 'wrist',
  finger: 'finger',
  hand: 'hand',
  earLobe: 'earLobe',
  foot: 'foot',
  noData: 'noData',
});
export type PigeonSensorLocation = MemberOf<typeof PigeonSensorLocation>;

const chromecastDeviceFields = {
  id: keyed('deviceId', text),
  name: text,
};
export interface ChromecastDevice extends Shape<typeof chromecastDeviceFields> {}
export const ChromecastDevice = record<ChromecastDevice>(
  'ChromecastDevice',
  chromecastDeviceFields,
);

const hrmDeviceFields = {
  id: text,
  name: text,
};
export interface HRMDevice extends Shape<typeof hrmDeviceFields> {}
export const HRMDevice = record<HRMDevice>('HRMDevice', hrmDeviceFields);

const bleAvailabilityMessageFields = {
  state: PigeonBleState,
};
export interface BleAvailabilityMessage extends Shape<typeof bleAvailabilityMessageFields> {}
export const BleAvailabilityMessage = record<BleAvailabilityMessage>(
  'BleAvailabilityMessage',
  bleAvailabilityMessageFields,
);

const bodySensorLocationMessageFields = {
  location: optional(PigeonSensorLocation),
};
export interface BodySensorLocationMessage extends Shape<typeof bodySensorLocationMessageFields> {}
export const BodySensorLocationMessage = record<BodySensorLocationMessage>(
  'BodySensorLocationMessage',
  bodySensorLocationMessageFields,
);

const hrmDeviceMessageFields = {
  id: text,
  name: text,
};
export interface HrmDeviceMessage extends Shape<typeof hrmDeviceMessageFields> {}
export const HrmDeviceMessage = record<HrmDeviceMessage>(
  'HrmDeviceMessage',
  hrmDeviceMessageFields,
);
