/*
 * Collects facts about the app and the member as pairs of label and value, ready to be listed and
 * copied.
 */
import { identityDomain, serviceUrl } from '#api/hosts.ts';
import { appBuildInfo } from '#host/device.ts';
import type { SecureStorage } from '#models/account/session.ts';
import { formatDateTime } from '#models/kernel/dateTime.ts';

/**
 * The order of the pairs is the order on screen, and a value may be undefined.
 */
export type DeveloperInfo = readonly (readonly [label: string, value: string | undefined])[];

/**
 * A function rather than a constant, so the hosts are looked up at each call.
 */
export const appInfoEntries = (): DeveloperInfo => [
  ['version', appBuildInfo.version],
  ['buildNumber', String(appBuildInfo.buildNumber)],
  ['Internal test build', 'false'],
  ['Debug mode', 'false'],
  ['Wexal API domain', new URL(serviceUrl('wexal')).host],
  ['Auth0 API domain', identityDomain()],
];

/** Returns the member's data as labels and values. Empty if no member is signed in. */
export function userInfoEntries(storage: SecureStorage): DeveloperInfo {
  const { userInfo, launchDarklyUniqueId, oneSignalUniqueId } = storage;
  if (!userInfo) return [];
  // The dash replaces only an undefined username.
  const { id, firstName, lastName, username = '—', email, auth0Id } = userInfo;
  const { createdAt, updatedAt } = userInfo;
  // A missing date stays as it is instead of being passed to `formatDateTime`.
  return [
    ['id', id],
    ['firstName', firstName],
    ['lastName', lastName],
    ['username', username],
    ['email', email],
    ['LaunchDarkly UID', launchDarklyUniqueId],
    ['OneSignal PlayerId', oneSignalUniqueId],
    ['auth0Id', auth0Id],
    ['createdAt', createdAt && formatDateTime(createdAt)],
    ['updatedAt', updatedAt && formatDateTime(updatedAt)],
  ];
}
