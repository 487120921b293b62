import type { ApiRequest, ApiResponse } from '#models/api/messages.ts';
import { onSessionEnd } from '#store/session.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { isSuccess } from './answer.ts';
import { executeApiRequest } from './execute.ts';
import { isStillTrue } from './lateAnswers.ts';
import { requestKey, requestName } from './requestUrl.ts';

const log = namedLogger('ApiCache');
const MAX_AGE = 60_000;

interface Kept {
  readonly response: ApiResponse;
  readonly expiresAt: number;
}

let answers = new Map<string, Kept>();

/** After a change that many answers have counted in. */
export const forgetAnswers = (): void => void (answers = new Map());
onSessionEnd(forgetAnswers);

/**
 * Answers with the success that the same request had within the last minute, if the store still holds
 * what it said; else asks the server. The store knows a kept answer already, so nobody is told of it.
 */
export async function fetchThroughCache(
  request: ApiRequest,
  isReload = false,
): Promise<ApiResponse> {
  const present = answers;
  const key = requestKey(request);
  const known = present.get(key);
  if (known && !isReload && Date.now() <= known.expiresAt && isStillTrue(known.response)) {
    log.debug(`HIT for ${requestName(request)}`);
    return known.response;
  }
  log.debug(`MISS for ${requestName(request)}, reason: item ${known ? 'expired' : 'not in cache'}`);
  const response = await executeApiRequest(request, { isReload });
  if (isSuccess(response) && !response.isUnreadable)
    present.set(key, { response, expiresAt: Date.now() + MAX_AGE });
  return response;
}
