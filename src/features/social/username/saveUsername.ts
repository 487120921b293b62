import { checkAvailability } from '#features/account/signUp/availability.ts';
import { reportAccountUpdate } from '#features/profile/reportAccountUpdate.ts';
import { saveProfile } from '#features/profile/saveProfile.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';

/** Calls the member by this name, unless another one has it. Their own name is never taken. */
export async function saveUsername(username: string): Promise<'saved' | 'taken'> {
  const member = selectFromStore(selectSignedInMember);
  if (username === member?.username) return 'saved';
  const availability = await checkAvailability('username', username);
  if (availability === 'taken') return 'taken';
  if (availability === 'unknown') throw new Error('Nobody knows whether the username is free');
  await saveProfile({ username });
  if (member) reportAccountUpdate({ ...member, username }, 'userName');
  return 'saved';
}
