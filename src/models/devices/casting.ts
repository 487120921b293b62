import { text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { keyed, record } from '../kernel/record.ts';

/**
 * Not used, because the app doesn't support casting. It is declared to keep the server's records
 * complete.
 */
const chromecastDeviceFields = {
  id: keyed('deviceId', text),
  name: text,
};
export interface ChromecastDevice extends Shape<typeof chromecastDeviceFields> {}
export const ChromecastDevice = record<ChromecastDevice>(
  'ChromecastDevice',
  chromecastDeviceFields,
);
