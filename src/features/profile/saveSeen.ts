import { endpoints } from '#api/endpoints.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import type { UserSettings } from '#models/account/settings.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

/** What the member has seen or closed stays so, on all their phones. */
export async function saveSeen(...settings: readonly (keyof UserSettings)[]): Promise<void> {
  const userId = selectFromStore(selectSignedInMemberId);
  if (userId === undefined) return;
  const body = Object.fromEntries(settings.map((setting) => [setting, true]));
  await apiPost(endpoints.userSettings, { params: { userId }, body });
}
