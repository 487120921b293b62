import type { ApiRequest, ApiResponse } from '#models/api/messages.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { isWithin, minutes, now } from '#models/kernel/dateTime.ts';
import { onSessionEnd } from '#store/session.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { isSuccess } from './answer.ts';
import { executeApiRequest } from './execute.ts';
import { isStillTrue } from './lateAnswers.ts';
import { requestKey, requestName } from './requestUrl.ts';

const log = namedLogger('ApiCache');
const MAX_AGE = minutes(1);

interface Entry {
  readonly answer: Promise<ApiResponse>;
  /** Once it is there. */
  response?: ApiResponse;
  /** If it was a success. */
  answeredAt?: DateTime;
}

let entriesOfSession = new Map<string, Entry>();
onSessionEnd(() => (entriesOfSession = new Map()));

/** After a change that many answers have counted in. */
export const forgetAnswers = (): void => entriesOfSession.clear();

/** Whether it can stand for a new answer: it is on its way, or the store still holds what it said. */
const isGood = ({ response, answeredAt }: Entry): boolean =>
  response === undefined ||
  (answeredAt !== undefined && isWithin(MAX_AGE, answeredAt) && isStillTrue(response));

interface Newness {
  readonly isReload?: boolean | undefined;
  /** A kept answer won't do, but the new one is kept. */
  readonly isRenewal?: boolean;
}

/**
 * Answers with the success that the same request had within the last minute, or is about to have; else
 * asks the server. The store knows a kept answer already, so nobody is told of it.
 */
export async function fetchThroughCache(
  request: ApiRequest,
  { isReload, isRenewal }: Newness = {},
): Promise<ApiResponse> {
  const entries = entriesOfSession;
  const key = requestKey(request);
  const known = entries.get(key);
  if (known && !isReload && !isRenewal && isGood(known)) {
    log.debug(`HIT for ${requestName(request)}`);
    return known.answer;
  }
  log.debug(`MISS for ${requestName(request)}, reason: item ${known ? 'expired' : 'not in cache'}`);
  for (const [other, entry] of entries) if (!isGood(entry)) entries.delete(other);
  const entry: Entry = { answer: executeApiRequest(request, { isReload }) };
  entries.set(key, entry);
  const response = (entry.response = await entry.answer);
  if (isSuccess(response) && !response.isUnreadable) entry.answeredAt = now();
  return response;
}
