import type { ApiResponse } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { selectFromStore } from '#store/appStore.ts';
import { onSessionEnd } from '#store/session.ts';
import { assertSuccess, isClientError, isSuccess } from './response.ts';

/** Keys of the items that the server may have created although its response was lost. */
const uncertain = new Set<string>();
onSessionEnd(() => uncertain.clear());

interface Creation {
  /** Identifies the item, so that the next try is recognized. */
  readonly key: string;
  /** Sends the request that creates the item. */
  readonly send: () => Promise<ApiResponse>;
  /** Loads the data that contains the item if the server has created it. */
  readonly load: () => Promise<ApiResponse>;
  /** Returns the item if the store contains it. */
  readonly find: (state: AppState) => object | undefined;
}

/**
 * Creates an item on the server, unless it already exists: then returns undefined. If the response
 * gets lost, looks for the item immediately, and again before the next try.
 */
export async function createOnce({
  key,
  send,
  load,
  find,
}: Creation): Promise<ApiResponse | undefined> {
  if (uncertain.has(key)) assertSuccess(await load());
  if (selectFromStore(find)) return undefined;
  const response = await send();
  if (isSuccess(response) || isClientError(response)) return response;
  uncertain.add(key);
  assertSuccess(await load());
  return selectFromStore(find) ? undefined : response;
}
