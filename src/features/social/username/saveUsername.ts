import { checkAvailability } from '#features/profile/availability.ts';
import { reportAccountUpdate } from '#features/profile/reportAccountUpdate.ts';
import { loadMember, saveProfile } from '#features/profile/saveProfile.ts';
import { usernameTaken } from '#features/profile/username.ts';
import type { UserInfo } from '#models/account/userInfo.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';

/** Saves the username. Throws if it belongs to another member. */
export async function saveUsername(member: UserInfo, username: string): Promise<void> {
  await loadMember(); // an earlier save may have succeeded although its response was lost
  if (username === selectFromStore(selectSignedInMember)?.username) return;
  const availability = await checkAvailability('username', username);
  if (availability === 'taken') throw usernameTaken();
  if (availability === 'unknown') throw new Error('Failed to check if the username is available');
  await saveProfile(member.id, { username });
  reportAccountUpdate({ ...member, username }, 'userName');
}
