import { endpoints } from '#api/endpoints.ts';
import { bodyOf, isNotFound, succeeded } from '#api/request/answer.ts';
import { apiPost, apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { Permissions } from '#models/social/member.ts';
import { sessionQueue } from '#store/sessionQueue.ts';

const inTurn = sessionQueue();

/**
 * Changes what others may see of the member: `changePermissions(memberId, { activity: 'private' })`. The
 * server takes the whole record, so each change waits for the one before and builds on it.
 */
export const changePermissions = (userId: string, changes: Partial<Permissions>): Promise<void> =>
  inTurn(async () => {
    const params = { userId };
    // Another phone may have changed the rest of the record.
    const answer = await apiRequest(endpoints.userPermissions, { params });
    const isNew = isNotFound(answer);
    const known = isNew ? Permissions.make(params) : bodyOf(answer, Permissions);
    const body = Permissions.write({ ...known, ...changes });
    const send = isNew ? apiPost : apiPut; // the first choice makes the record
    succeeded(await send(endpoints.userPermissions, { params, body }));
    void apiRequest(endpoints.publicPermissions, { params });
  });
