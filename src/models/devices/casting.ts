import { text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { keyed, record } from '../kernel/record.ts';

/** The app doesn't cast, but knows every record of the cloud. */
const chromecastDeviceFields = {
  id: keyed('deviceId', text),
  name: text,
};
export interface ChromecastDevice extends Shape<typeof chromecastDeviceFields> {}
export const ChromecastDevice = record<ChromecastDevice>(
  'ChromecastDevice',
  chromecastDeviceFields,
);
