import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { assertSaved } from '#api/request/assertSaved.ts';
import { isNotFound, readBody } from '#api/request/response.ts';
import { Permissions } from '#models/social/member.ts';
import { sessionQueue } from '#store/sessionQueue.ts';

const runInOrder = sessionQueue();

/**
 * Changes the member's privacy settings: `changePermissions(memberId, { activity: 'private' })`.
 * The server only accepts the whole record, so each change waits for the previous one.
 */
export const changePermissions = (userId: string, changes: Partial<Permissions>): Promise<void> =>
  runInOrder(async () => {
    const params = { userId };
    const load = () => apiRequest(endpoints.userPermissions, { params });
    // Another phone may have changed other settings.
    const response = await load();
    const isNew = isNotFound(response);
    const known = isNew ? Permissions.make(params) : readBody(response, Permissions);
    const body = Permissions.write({ ...known, ...changes });
    const send = isNew ? apiPost : apiPut; // the first change creates the record
    const changed = (Object.keys(changes) as (keyof Permissions)[]).filter(
      (item) => changes[item] !== undefined,
    );
    await assertSaved(await send(endpoints.userPermissions, { params, body }), {
      load,
      isSaved: ({ userPermissions: saved }) =>
        changed.every((item) => saved?.[item] === changes[item]),
    });
    void apiRequest(endpoints.publicPermissions, { params });
  });
