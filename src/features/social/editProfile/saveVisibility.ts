/*
 * Gathers changes in one module-wide batch whose callers share a promise; the 300 ms run from the
 * first change and aren't extended, so changes at 0 and 250 ms go together and one at 350 ms
 * starts a new batch.
 */
import { changePermissions } from '#features/profile/changePermissions.ts';
import { wait } from '#host/wait.ts';
import type { Permissions } from '#models/social/member.ts';
import { currentSession, onSessionEnd } from '#store/session.ts';

const GATHERING_MS = 300;
let gathered: { changes: Partial<Permissions>; readonly saved: Promise<void> } | undefined;
onSessionEnd(() => (gathered = undefined));

async function saveGathered(userId: string): Promise<void> {
  const session = currentSession();
  await wait(GATHERING_MS, session);
  // Must come before `gathered!`, since the end of the session empties it.
  session.throwIfAborted();
  const { changes } = gathered!;
  gathered = undefined;
  return changePermissions(userId, changes);
}

/** Shows or hides parts of the member's profile. What they choose in quick succession is saved at once. */
export function saveVisibility(userId: string, changes: Partial<Permissions>): Promise<void> {
  gathered ??= { changes: {}, saved: saveGathered(userId) };
  // A later value for the same key wins.
  gathered.changes = { ...gathered.changes, ...changes };
  return gathered.saved;
}
