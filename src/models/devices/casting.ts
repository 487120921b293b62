import { text } from '../kernel/codecs.ts';
import type { Shape } from '../kernel/record.ts';
import { record, withKey } from '../kernel/record.ts';

/** The app doesn't support casting. This record only keeps the server's records complete. */
const chromecastDeviceFields = {
  id: withKey('deviceId', text),
  name: text,
};
export interface ChromecastDevice extends Shape<typeof chromecastDeviceFields> {}
export const ChromecastDevice = record<ChromecastDevice>(
  'ChromecastDevice',
  chromecastDeviceFields,
);
