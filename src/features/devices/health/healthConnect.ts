/*
 * Wraps the phone's health permissions for the connection page: checks availability, lists,
 * requests and revokes. A request is judged by comparing the granted permissions before and after
 * it. Requests that bring nothing new are counted in a saved preference, and once the limit is
 * reached Health Connect itself is opened instead.
 */
import {
  grantedHealthPermissions,
  isHealthStoreAvailable,
  openHealthConnect,
  requestHealthPermissions,
  revokeHealthPermissions,
} from '#host/healthStore.ts';
import { readPreference, writePreference } from '#host/preferences.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { HealthConnectPermission } from '#models/devices/health.ts';
import { now } from '#models/kernel/dateTime.ts';
import { storeActions } from '#store/appStore.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { sendRemoteLog } from '#telemetry/remoteLog.ts';
import { reportConnected } from '../reportConnected.ts';
import {
  HEALTH_REFUSALS,
  isAmong,
  permissionText,
  requiredHealthPermissions,
} from './healthPermissions.ts';

/** After this number of unsuccessful requests, the phone no longer shows its dialog. */
const MAX_REFUSALS = 2;

export async function loadHealthConnectAvailability(): Promise<boolean> {
  const isAvailable = await isHealthStoreAvailable();
  sendRemoteLog(`[HealthKit] isAvailable - ${isAvailable}`);
  return isAvailable;
}

export async function loadGrantedPermissions(): Promise<readonly HealthConnectPermission[]> {
  const granted = await grantedHealthPermissions();
  sendRemoteLog(`[HealthKit] grantedPermissions - ${granted.map(permissionText).join(', ')}`);
  return granted;
}

/**
 * Requests all permissions that the app can use. Opens Health Connect if the phone doesn't show its
 * dialog.
 */
export async function requestHealthConnectAccess(
  before: readonly HealthConnectPermission[],
): Promise<void> {
  const refusals = Number(readPreference(HEALTH_REFUSALS) ?? 0);
  try {
    // Throws inside the try block so that a used-up limit and a failed request share one fallback,
    // opening Health Connect. Neither changes the counter.
    if (refusals >= MAX_REFUSALS)
      throw new Error('The phone no longer shows the permission dialog');
    await requestHealthPermissions(requiredHealthPermissions);
  } catch {
    await openHealthConnect();
    return;
  }
  const granted = await loadGrantedPermissions();
  // Nothing was gained if each granted permission was there before. An empty list also passes this
  // test. With no permissions granted, two refusals store "1" and then "2", and the third call
  // skips the request and opens Health Connect.
  if (granted.every(isAmong(before))) {
    writePreference(HEALTH_REFUSALS, `${refusals + 1}`);
    return;
  }
  // The report isn't awaited, so a slow server doesn't delay the page.
  void reportConnected(settingsTexts.healthConnect, { healthConnect: true });
  storeActions().connectedToHealthApp(now());
}

export async function disconnectHealthConnect(): Promise<void> {
  await revokeHealthPermissions().catch(() => {}); // ignore errors: the page shows the remaining permissions
  logAnalyticsEvent('appDisconnected', { appName: settingsTexts.healthConnect });
}
