import { checkAvailability } from '#features/profile/availability.ts';
import { reportAccountUpdate } from '#features/profile/reportAccountUpdate.ts';
import { saveProfile } from '#features/profile/saveProfile.ts';
import { usernameTaken } from '#features/profile/username.ts';
import type { UserInfo } from '#models/account/userInfo.ts';

/** Saves the username. Throws if it belongs to another member. */
export async function saveUsername(member: UserInfo, username: string): Promise<void> {
  if (username === member.username) return;
  const availability = await checkAvailability('username', username);
  if (availability === 'taken') throw usernameTaken();
  if (availability === 'unknown') throw new Error('Failed to check if the username is available');
  await saveProfile(member.id, { username });
  reportAccountUpdate({ ...member, username }, 'userName');
}
