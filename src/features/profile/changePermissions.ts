import { endpoints } from '#api/endpoints.ts';
import { isNotFound, isSuccess } from '#api/request/answer.ts';
import { apiPost, apiPut, apiRequest } from '#api/request/apiRequest.ts';
import type { AppState } from '#models/AppState.ts';
import { Permissions } from '#models/social/member.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { onSessionEnd } from '#store/session.ts';

let last: Promise<unknown> = Promise.resolve();
onSessionEnd(() => {
  last = Promise.resolve();
});

const selectPermissions = ({ userPermissions }: AppState) => userPermissions;

async function sendPermissions(changes: Partial<Permissions>): Promise<boolean> {
  const userId = selectFromStore(selectSignedInMemberId);
  if (userId === undefined) return false;
  const params = { userId };
  if (!selectFromStore(selectPermissions)) {
    const answer = await apiRequest(endpoints.userPermissions, { params });
    if (!isSuccess(answer) && !isNotFound(answer)) return false;
  }
  const known = selectFromStore(selectPermissions);
  const body = Permissions.write({ ...(known ?? Permissions.make({ userId })), ...changes });
  const send = known ? apiPut : apiPost; // the first choice makes the record
  const isSaved = isSuccess(await send(endpoints.userPermissions, { params, body }));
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
