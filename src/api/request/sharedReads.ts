import type { ApiRequest, ApiResponse } from '#models/api/messages.ts';
import { currentSession } from '#store/session.ts';
import type { LoadScope } from './load.ts';
import { requestKey } from './requestUrl.ts';
import { localResponse } from './response.ts';
import { sharedRequests } from './sharedRequests.ts';

const reads = sharedRequests<ApiResponse>();

/**
 * Aborts all reads as if the connection were lost. Otherwise the log-out request might have to
 * queue behind a hundred others.
 */
export const abortReads = reads.abortAll;

/**
 * Makes new callers send their own request. Must be called when data changes, because a response in
 * flight may not include the change.
 */
export const { stopSharing } = reads;

/**
 * Sends a read once for all callers that need it at about the same time. The request is aborted
 * when no caller needs it any more.
 */
export async function shareRead(
  request: ApiRequest,
  { signal = currentSession(), isReload }: Partial<LoadScope>,
  send: (signal: AbortSignal) => Promise<ApiResponse>,
): Promise<ApiResponse> {
  if (signal.aborted) return localResponse(499, '');
  const response = await reads.share(requestKey(request), send, { signal, isNew: isReload });
  return signal.aborted ? localResponse(499, '') : response;
}
