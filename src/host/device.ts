import { randomUuid } from '#models/kernel/uuid.ts';
import { version } from '../../package.json';
import { readPreference, writePreference } from './preferences.ts';

const KEY = 'deviceIdKey';

/** The id until the next start of the app, if there is no space to save it. */
let unsavedId: string | undefined;

/** Returns the id of this device, which stays the same as long as the app is installed. */
export function deviceId(): string {
  const savedId = readPreference(KEY);
  if (savedId !== undefined) return savedId;
  unsavedId ??= randomUuid();
  writePreference(KEY, unsavedId);
  return unsavedId;
}

/** Details about the device, which only Chromium provides. */
interface UserAgentData {
  getHighEntropyValues(
    names: readonly string[],
  ): Promise<{ model: string; platformVersion: string }>;
}
const { userAgentData } = navigator as { readonly userAgentData?: UserAgentData };

/** The phone's model and version. They are requested because Chrome's user agent hides them. */
let phone = { model: '', platformVersion: '' };
userAgentData
  ?.getHighEntropyValues(['model', 'platformVersion'])
  .then((details) => details.model && (phone = details))
  .catch(() => {});

/** Describes the device for servers. If the phone's model is unknown, uses the browser's name. */
export function deviceIdentity() {
  const { userAgent } = navigator;
  const [, android = '', modelInUserAgent = ''] =
    /Android ([\d.]+)(?:; ([^;)]+))?/.exec(userAgent) ?? [];
  const [browser = 'Browser'] = /(?:Firefox|Edg|Chrome|Version)\/\d+/.exec(userAgent) ?? [];
  return {
    deviceId: deviceId(),
    model:
      phone.model || modelInUserAgent.replace(/ Build\/.*|^(?:K|Mobile|Tablet)$/, '') || browser,
    osName: 'android',
    osVersion: phone.platformVersion || android,
  };
}

/** The version of the installed app. Builds set the build number in VITE_BUILD_NUMBER. */
export const appBuildInfo = {
  version,
  buildNumber: Number.parseInt(import.meta.env['VITE_BUILD_NUMBER'] ?? '', 10) || 0,
};
