/*
 * Defines a heart rate monitor as an id and a name, both of them required.
 */
import { text } from '../kernel/codecs.ts';
import type { Shape } from '../kernel/record.ts';
import { record } from '../kernel/record.ts';

export const hrmDeviceFields = {
  id: text,
  name: text,
};
export interface HRMDevice extends Shape<typeof hrmDeviceFields> {}
export const HRMDevice = record<HRMDevice>('HRMDevice', hrmDeviceFields);
