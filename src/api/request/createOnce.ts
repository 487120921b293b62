import type { ApiResponse } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { selectFromStore } from '#store/appStore.ts';
import { onSessionEnd } from '#store/session.ts';
import { assertSuccess, isDecided, localResponse } from './response.ts';

interface Creation {
  /** Identifies the item, so that the next try is recognized. */
  readonly key: string;
  /** Sends the request that creates the item. Add its endpoint to `creations` in `apiRequest.ts`. */
  readonly send: () => Promise<ApiResponse>;
  /** Loads the data that contains the item if the server has created it. */
  readonly load: () => Promise<ApiResponse>;
  /** Returns the id of the item if the store contains it. Also used by the next try. */
  readonly findId: (state: AppState) => string | undefined;
}

/** The `findId` of the items that the server may have created although its response was lost. */
const uncertain = new Map<string, Creation['findId']>();
onSessionEnd(() => uncertain.clear());

/**
 * Creates an item on the server, unless it already exists: then returns a response with its id. If
 * the response gets lost, looks for the item immediately, and again before the next try.
 */
export async function createOnce(creation: Creation): Promise<ApiResponse> {
  const { key, send, load } = creation;
  const findId = uncertain.get(key) ?? creation.findId;
  const findExisting = (): ApiResponse | undefined => {
    const id = selectFromStore(findId);
    return id === undefined ? undefined : localResponse(200, { id });
  };
  if (uncertain.has(key)) assertSuccess(await load());
  let response = findExisting() ?? (await send());
  if (!isDecided(response)) {
    uncertain.set(key, findId);
    assertSuccess(await load());
    response = findExisting() ?? response;
  }
  if (isDecided(response)) uncertain.delete(key);
  return response;
}
