import { endpoints } from '#api/endpoints.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { UserSettings } from '#models/account/settings.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

type Settings = Partial<Record<keyof UserSettings, boolean>>;

/** Remembers something on all phones of the member. */
export async function saveSettings(settings: Settings): Promise<void> {
  const userId = selectFromStore(selectSignedInMemberId);
  const body = UserSettings.write(UserSettings.make(settings));
  if (userId !== undefined) await apiPost(endpoints.userSettings, { params: { userId }, body });
}

/** What the member has seen or closed stays so: `saveSeen('hasSeenARCoreDisclaimer')`. */
export const saveSeen = (...settings: readonly (keyof UserSettings)[]): Promise<void> =>
  saveSettings(Object.fromEntries(settings.map((setting) => [setting, true])));
