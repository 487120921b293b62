import { endpoints } from '#api/endpoints.ts';
import { isSuccess, succeeded } from '#api/request/answer.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { requestLastToken } from '#api/request/renewToken.ts';
import { isServersConcern, reportNonServerError } from '#api/request/reportFailure.ts';
import { appBuildInfo, deviceIdentity } from '#host/device.ts';
import { pushClient } from '#host/push.ts';
import { waitOrConnect } from '#host/waitOrConnect.ts';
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
const A_MOMENT = 100;
const FIRST_PAUSE = 1_000;
const LONGEST_PAUSE = 60_000;

/** What the push service calls this device. A service that has just learned of it needs a moment. */
export async function pushSubscriptionId(): Promise<string | undefined> {
  let id = await pushClient.subscriptionId();
  if (id === undefined) {
    await new Promise((resolve) => setTimeout(resolve, A_MOMENT));
    id = await pushClient.subscriptionId();
  }
  log.debug(`OneSignal playerId is ${id ?? 'null'}`);
  return id;
}

/** The tag by which the push service knows each preference. */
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
 * Tells the server of this device. Without a member, or unknown to the push service, it sends nothing.
 * `ended` is the session of a member who has left by now.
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

/** The server has ended the session itself: it sends this member nothing more. */
const isSessionOver = ({ statusCode, isLocal }: ApiResponse): boolean =>
  !isLocal && (statusCode === 401 || statusCode === 403);

const sendLoggedIn = (loggedIn: boolean, ended?: SecureStorage) =>
  sendPersonalDevice({ wexalDeviceId: deviceIdentity().deviceId, loggedIn }, ended);

/** Says whether the member gets notifications here. False if the server did not hear of it. */
export async function updatePushRegistration(loggedIn: boolean): Promise<boolean> {
  // Nobody waits for an outside service, least of all a member who logs out.
  pushClient.setTags({ logged_in: tagValue(loggedIn) }).catch(reportCaughtError);
  const answer = await sendLoggedIn(loggedIn);
  if (answer === undefined || isSuccess(answer)) return true;
  return !loggedIn && isSessionOver(answer);
}

/** Sends the log-out of a session that has ended, with a new token: the old one may have expired. */
async function sendLoggedOut(ended: SecureStorage, signal: AbortSignal): Promise<void> {
  const { refreshToken } = ended;
  const token = refreshToken && (await requestLastToken(refreshToken, signal));
  const answer = await sendLoggedIn(false, change(ended, { token: token ?? ended.token }));
  if (answer) succeeded(answer);
}

/**
 * Tells the server that a member has logged out, if it didn't respond in time. Retries until it
 * responds, or until the same member has signed in again.
 */
export async function endPushRegistrationLate(ended: SecureStorage): Promise<void> {
  const session = currentSession();
  const isBack = () => selectFromStore(selectSignedInMemberId) === ended.userInfo?.id;
  let pause = FIRST_PAUSE;
  while (!session.aborted && !isBack())
    try {
      return await sendLoggedOut(ended, session);
    } catch (error) {
      if (!isServersConcern(error)) return reportNonServerError(error);
      await waitOrConnect(pause, session);
      pause = Math.min(2 * pause, LONGEST_PAUSE);
    } finally {
      // The server may have received the log-out after the new sign-in.
      if (isBack()) await updatePushRegistration(true);
    }
}

/** Turns one kind of notification on or off for this device. False if it stays as it was. */
export async function setNotificationPreference(
  preference: NotificationPreference,
  isOn: boolean,
): Promise<boolean> {
  const setTag = async () => {
    await pushClient.setTags({ [preferenceTags[preference]]: tagValue(isOn) });
    return true;
  };
  const [answer, isSet] = await Promise.all([
    sendPersonalDevice({ [preference]: isOn }),
    setTag().catch((error: unknown) => {
      reportCaughtError(
        new Error(`Failed to set ${preference} to ${isOn}. Error: ${String(error)}`),
      );
      return false;
    }),
  ]);
  return isSet && answer !== undefined && isSuccess(answer);
}

interface DeviceNotificationStatus {
  readonly permissionGranted: boolean;
  readonly settings: DBNotificationSettings;
}

/** What the member gets on this device; nothing if it can't be known. */
export async function deviceNotificationStatus(): Promise<DeviceNotificationStatus | undefined> {
  const userId = selectFromStore(selectSignedInMemberId);
  const deviceId = await pushSubscriptionId();
  if (userId === undefined || deviceId === undefined) return undefined;
  const answer = await apiRequest(endpoints.personalDevice, { params: { userId, deviceId } });
  if (!isSuccess(answer)) return undefined;
  return {
    permissionGranted: await pushClient.hasPermission(),
    settings: DBNotificationSettings.read(answer.body),
  };
}
