import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { Permissions } from '#models/social/member.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { onSessionEnd } from '#store/session.ts';

let last: Promise<unknown> = Promise.resolve();
onSessionEnd(() => {
  last = Promise.resolve();
});

async function sendPermissions(changes: Partial<Permissions>): Promise<boolean> {
  const userId = selectFromStore(selectSignedInMemberId);
  if (userId === undefined) return false;
  const known = selectFromStore((state) => state.userPermissions);
  const body = Permissions.write({ ...(known ?? Permissions.make({ userId })), ...changes });
  const params = { userId };
  const isSaved = isSuccess(await apiPut(endpoints.userPermissions, { params, body }));
  if (isSaved) void apiRequest(endpoints.publicPermissions, { params });
  return isSaved;
}

/**
 * Changes what others may see of the member: `changePermissions({ activity: 'private' })`. The server
 * takes the whole record, so each change waits for the one before and builds on it. False if refused.
 */
export function changePermissions(changes: Partial<Permissions>): Promise<boolean> {
  const saved = last.then(() => sendPermissions(changes));
  last = saved.catch(() => {});
  return saved;
}
