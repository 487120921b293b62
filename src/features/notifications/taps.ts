import { openFromOutside } from '#design/layer/openDialog.ts';
import { pushSubscriptionId } from '#features/devices/personalDevice.ts';
import { pushClient } from '#host/push.ts';
import type { JsonObject } from '#models/kernel/json.ts';
import { isJsonObject } from '#models/kernel/json.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { goTo } from '#navigation/navigator.ts';
import { isInApp, isVerificationNext, openOnceInApp } from '#navigation/onceInApp.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { textForLog } from '#telemetry/personalData.ts';
import { notificationDestination } from './destinations.ts';
import { payloadOf } from './payload.ts';

const log = namedLogger('PushNotificationManager');

async function trackNotificationOpened(notificationName: string): Promise<void> {
  logAnalyticsEvent('notificationOpened', {
    oneSignalDeviceId: await pushSubscriptionId(),
    notificationType: 'system',
    notificationName,
  });
}

function open(payload: JsonObject): void {
  const of = payloadOf(payload);
  const destination = notificationDestination(of);
  if (destination?.event !== undefined) void trackNotificationOpened(destination.event);
  void openFromOutside(() => destination?.open(of));
}

/** Opens what a tapped notification is about, for a member who is not in the app yet as soon as they are. */
export function handleNotificationPayload(payload: JsonObject): void {
  if (isVerificationNext())
    return goTo('emailVerification', { deepLinkPayload: JSON.stringify(payload) });
  if (isInApp()) return open(payload);
  openOnceInApp(() => handleNotificationPayload(payload));
  if (currentStack().pages[0]?.name === 'notFound') goTo('app', {}); // nothing else leads there
}

/** A member has tapped a notification; those that carry nothing lead nowhere. */
export function notificationTapped(payload: unknown): void {
  if (!isJsonObject(payload)) return;
  log.debug(`Notification tapped, payload: ${textForLog(payload)}`);
  handleNotificationPayload(payload);
}

/** To be called once: every tap is heard from then on. */
export const followNotificationTaps = (): void => pushClient.followTaps(notificationTapped);
