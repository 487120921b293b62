import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { requestLastToken } from '#api/request/renewToken.ts';
import { isTransientError, reportNonServerError } from '#api/request/reportFailure.ts';
import { assertSuccess, isSuccess } from '#api/request/response.ts';
import { appBuildInfo, deviceIdentity } from '#host/device.ts';
import { pushClient } from '#host/push.ts';
import { sleepUntilOnline } from '#host/sleepUntilOnline.ts';
import type { SecureStorage } from '#models/account/session.ts';
import { DBNotificationSettings } from '#models/account/settings.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { change } from '#models/kernel/record.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { currentSession } from '#store/session.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { namedLogger } from '#telemetry/logger.ts';

const log = namedLogger('PushNotificationManager');
const ID_DELAY_MS = 100;
const FIRST_PAUSE_MS = 1_000;
const MAX_PAUSE_MS = 60_000;

/**
 * Returns the id of this device in the push service. Tries twice, because a new device gets its id
 * with a short delay.
 */
export async function pushSubscriptionId(): Promise<string | undefined> {
  let id = await pushClient.subscriptionId();
  if (id === undefined) {
    await new Promise((resolve) => setTimeout(resolve, ID_DELAY_MS));
    id = await pushClient.subscriptionId();
  }
  log.debug(`OneSignal playerId is ${id ?? 'null'}`);
  return id;
}

/** Names of the preferences in the push service. */
export const preferenceTags = {
  postWorkoutNotifs: 'post_workout_notifs',
  reminderNotifs: 'enabled_streak_reminder',
  productUpdateNotifs: 'product_update_notifs',
  socialNotifs: 'social_notifs',
  blogNotifs: 'blog_notifs',
  chatbotNotifs: 'chatbot_notifs',
} as const;
export type NotificationPreference = keyof typeof preferenceTags;

export const tagValue = (isOn: boolean): string => (isOn ? '1' : '0');

/**
 * Sends the data of this device to the server. Returns undefined if there is no member, or no id
 * from the push service. `ended` is the session of a member who has logged out.
 */
async function sendPersonalDevice(
  changes: Readonly<Record<string, string | boolean>>,
  ended?: SecureStorage,
): Promise<ApiResponse | undefined> {
  const userId = ended?.userInfo?.id ?? selectFromStore(selectSignedInMemberId);
  const deviceId = await pushSubscriptionId();
  if (userId === undefined || deviceId === undefined) return undefined;
  const { model, osVersion, osName } = deviceIdentity();
  const device = {
    userId,
    deviceId,
    deviceModel: model,
    osVersion,
    appVersion: appBuildInfo.version,
    platform: osName,
  };
  return apiPost(endpoints.personalDevices, {
    params: { userId },
    body: { ...device, ...changes },
    ...(ended && { headers: { Authorization: `Bearer ${ended.token}` } }),
  });
}

/**
 * True if the server has already ended the session. It then sends no more notifications to this
 * device.
 */
const isSessionOver = ({ statusCode, isLocal }: ApiResponse): boolean =>
  !isLocal && (statusCode === 401 || statusCode === 403);

const sendLoggedIn = (loggedIn: boolean, ended?: SecureStorage) =>
  sendPersonalDevice({ wexalDeviceId: deviceIdentity().deviceId, loggedIn }, ended);

/**
 * Turns the member's notifications on this device on or off. Returns false if the server hasn't
 * saved the change.
 */
export async function updatePushRegistration(loggedIn: boolean): Promise<boolean> {
  // Don't wait for the push service, which could delay the log-out.
  pushClient.setTags({ logged_in: tagValue(loggedIn) }).catch(reportCaughtError);
  const response = await sendLoggedIn(loggedIn);
  if (response === undefined || isSuccess(response)) return true;
  return !loggedIn && isSessionOver(response);
}

/**
 * Reports the log-out of a session that has ended. Requests a new token, because the old one may
 * have expired.
 */
async function sendLoggedOut(ended: SecureStorage, signal: AbortSignal): Promise<void> {
  const { refreshToken } = ended;
  const token = refreshToken && (await requestLastToken(refreshToken, signal));
  const response = await sendLoggedIn(false, change(ended, { token: token ?? ended.token }));
  if (response) assertSuccess(response);
}

/**
 * Reports a log-out to the server if the first request has failed. Retries until the server
 * responds, or until the same member has signed in again.
 */
export async function endPushRegistrationLate(ended: SecureStorage): Promise<void> {
  const session = currentSession();
  const isBack = () => selectFromStore(selectSignedInMemberId) === ended.userInfo?.id;
  let pause = FIRST_PAUSE_MS;
  while (!session.aborted && !isBack())
    try {
      return await sendLoggedOut(ended, session);
    } catch (error) {
      if (!isTransientError(error)) return reportNonServerError(error);
      await sleepUntilOnline(pause, session);
      pause = Math.min(2 * pause, MAX_PAUSE_MS);
    } finally {
      // The server may have received the log-out after the new sign-in.
      if (isBack()) await updatePushRegistration(true);
    }
}

/** Turns one type of notification on or off for this device. Returns false if that fails. */
export async function setNotificationPreference(
  preference: NotificationPreference,
  isOn: boolean,
): Promise<boolean> {
  const setTag = async () => {
    await pushClient.setTags({ [preferenceTags[preference]]: tagValue(isOn) });
    return true;
  };
  const [response, isSet] = await Promise.all([
    sendPersonalDevice({ [preference]: isOn }),
    setTag().catch((error: unknown) => {
      reportCaughtError(
        new Error(`Failed to set ${preference} to ${isOn}. Error: ${String(error)}`),
      );
      return false;
    }),
  ]);
  return isSet && response !== undefined && isSuccess(response);
}

interface DeviceNotificationStatus {
  readonly permissionGranted: boolean;
  readonly settings: DBNotificationSettings;
}

/** Returns the notification settings of this device, or undefined if they can't be loaded. */
export async function deviceNotificationStatus(): Promise<DeviceNotificationStatus | undefined> {
  const userId = selectFromStore(selectSignedInMemberId);
  const deviceId = await pushSubscriptionId();
  if (userId === undefined || deviceId === undefined) return undefined;
  const response = await apiRequest(endpoints.personalDevice, { params: { userId, deviceId } });
  if (!isSuccess(response)) return undefined;
  return {
    permissionGranted: await pushClient.hasPermission(),
    settings: DBNotificationSettings.read(response.body),
  };
}
