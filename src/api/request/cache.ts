import type { ApiRequest, ApiResponse } from '#models/api/messages.ts';
import { onSessionEnd } from '#store/session.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { isSuccess } from './answer.ts';
import { executeApiRequest } from './execute.ts';
import { requestKey, requestName } from './requestUrl.ts';

const log = namedLogger('ApiCache');
const MAX_AGE = 60_000;

interface Entry {
  readonly answer: Promise<ApiResponse>;
  /** Never while the request is under way. */
  expiresAt: number;
}

let entriesOfSession = new Map<string, Entry>();
onSessionEnd(() => (entriesOfSession = new Map()));

/**
 * Answers with the success that the same request had within the last minute, or is about to have; else
 * asks the server. The store knows a kept answer already, so nobody is told of it.
 */
export async function fetchThroughCache(request: ApiRequest): Promise<ApiResponse> {
  const entries = entriesOfSession;
  const key = requestKey(request);
  const known = entries.get(key);
  if (known && Date.now() <= known.expiresAt) {
    log.debug(`HIT for ${requestName(request)}`);
    return known.answer;
  }
  log.debug(`MISS for ${requestName(request)}, reason: item ${known ? 'expired' : 'not in cache'}`);
  const entry: Entry = { answer: executeApiRequest(request), expiresAt: Infinity };
  entries.set(key, entry);
  const response = await entry.answer;
  entry.expiresAt = isSuccess(response) ? Date.now() + MAX_AGE : 0;
  return response;
}
