import { openFromOutside } from '#design/layer/openDialog.ts';
import { pushSubscriptionId } from '#features/devices/personalDevice.ts';
import { pushClient } from '#host/push.ts';
import type { JsonObject } from '#models/kernel/json.ts';
import { isJsonObject } from '#models/kernel/json.ts';
import {
  isSignedInToApp,
  isVerificationPending,
  openAfterSignIn,
} from '#navigation/afterSignIn.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { goTo } from '#navigation/navigator.ts';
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

/** Opens the page for a notification, or waits until the member has signed in. */
export function handleNotificationPayload(payload: JsonObject): void {
  if (isVerificationPending())
    return goTo('emailVerification', { deepLinkPayload: JSON.stringify(payload) });
  if (isSignedInToApp()) return open(payload);
  openAfterSignIn(() => handleNotificationPayload(payload));
  if (currentStack().pages[0]?.name === 'notFound') goTo('app', {}); // otherwise, the app would stay on the not-found page
}

/** Handles a tap on a notification. Notifications without data open nothing. */
export function notificationTapped(payload: unknown): void {
  if (!isJsonObject(payload)) return;
  log.debug(`Notification tapped, payload: ${textForLog(payload)}`);
  handleNotificationPayload(payload);
}

/** Starts to handle taps on notifications. Call it once. */
export const handleNotificationTaps = (): void => pushClient.subscribeToTaps(notificationTapped);
