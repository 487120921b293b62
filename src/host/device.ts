import { randomUuid } from '#models/kernel/uuid.ts';
import { version } from '../../package.json';
import { readPreference, writePreference } from './preferences.ts';

const KEY = 'deviceIdKey';

/** Where there is no room to keep it, the device has another one after each start. */
let fresh: string | undefined;

/** The same for as long as the app is installed. */
export function deviceId(): string {
  const known = readPreference(KEY);
  if (known !== undefined) return known;
  fresh ??= randomUuid();
  writePreference(KEY, fresh);
  return fresh;
}

/** In Chromium alone. */
interface UserAgentData {
  getHighEntropyValues(
    names: readonly string[],
  ): Promise<{ model: string; platformVersion: string }>;
}
const { userAgentData } = navigator as { readonly userAgentData?: UserAgentData };

/** The same text for every phone stands in Chrome's user agent; which one it is it tells when asked. */
let phone = { model: '', platformVersion: '' };
userAgentData
  ?.getHighEntropyValues(['model', 'platformVersion'])
  .then((told) => told.model && (phone = told))
  .catch(() => {});

/** The device as the services know it. A browser names itself in place of a phone's model. */
export function deviceIdentity() {
  const { userAgent } = navigator;
  const [, android = '', named = ''] = /Android ([\d.]+)(?:; ([^;)]+))?/.exec(userAgent) ?? [];
  const [browser = 'Browser'] = /(?:Firefox|Edg|Chrome|Version)\/\d+/.exec(userAgent) ?? [];
  return {
    deviceId: deviceId(),
    model: phone.model || named.replace(/ Build\/.*|^(?:K|Mobile|Tablet)$/, '') || browser,
    osName: 'android',
    osVersion: phone.platformVersion || android,
  };
}

/** The installed app. A build names its number as VITE_BUILD_NUMBER. */
export const appBuildInfo = {
  version,
  buildNumber: Number.parseInt(import.meta.env['VITE_BUILD_NUMBER'] ?? '', 10) || 0,
};
