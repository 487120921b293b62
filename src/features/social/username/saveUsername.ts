import { checkAvailability } from '#features/account/signUp/availability.ts';
import { saveProfile } from '#features/profile/saveProfile.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

/** Calls the member by this name, unless another one has it. Their own name is never taken. */
export async function saveUsername(username: string): Promise<'saved' | 'taken' | 'refused'> {
  if (username === selectFromStore(selectSignedInMember)?.username) return 'saved';
  const availability = await checkAvailability('username', username);
  if (availability === 'taken') return 'taken';
  if (availability === 'unknown') return 'refused';
  if ((await saveProfile({ username })) === 'refused') return 'refused';
  logAnalyticsEvent('accountUpdated', { fieldUpdated: 'userName', userName: username });
  return 'saved';
}
