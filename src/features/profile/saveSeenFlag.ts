import { endpoints } from '#api/endpoints.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import type { Saved } from '#api/request/response.ts';
import { UserSettings } from '#models/account/settings.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { sessionQueue } from '#store/sessionQueue.ts';

type Settings = Partial<Record<keyof UserSettings, boolean>>;

const runInOrder = sessionQueue();

/**
 * Saves settings for all of the member's phones. Requests are sent one after the other, because
 * each response contains all settings, and the last one must be the newest.
 */
export function saveSettings(settings: Settings): Promise<Saved> {
  const params = { userId: selectFromStore(selectSignedInMemberId) ?? '' };
  const body = UserSettings.write(UserSettings.make(settings));
  return runInOrder(() => apiPost(endpoints.userSettings, { params, body }));
}

/**
 * Saves that the member has seen or closed something: `saveSeenFlag('hasSeenARCoreDisclaimer')`.
 */
export const saveSeenFlag = (...settings: readonly (keyof UserSettings)[]): Promise<Saved> =>
  saveSettings(Object.fromEntries(settings.map((setting) => [setting, true])));
