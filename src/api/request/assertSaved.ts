import type { ApiResponse } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { selectFromStore } from '#store/appStore.ts';
import type { Saved } from './response.ts';
import { ApiStatusError, assertSuccessOrNotFound, isSuccess, responsesIn } from './response.ts';

interface ChangedData {
  /** Loads the data that the request should have changed. */
  readonly load: () => Promise<Saved>;
  /** True if the store contains the change. */
  readonly isSaved: (state: AppState) => boolean;
}

/**
 * Like `assertSuccess`, for a change. If the request failed, loads the data, because the server may
 * have saved the change although its response was lost.
 */
export async function assertSaved(
  response: ApiResponse,
  { load, isSaved }: ChangedData,
): Promise<void> {
  if (isSuccess(response)) return;
  responsesIn(await load()).forEach(assertSuccessOrNotFound);
  if (!selectFromStore(isSaved)) throw new ApiStatusError(response);
}
