import type { ApiRequest, ApiResponse } from '#models/api/messages.ts';
import { isSuccess } from './answer.ts';
import { isQuestion } from './lateAnswers.ts';
import { buildRequestUrl, requestKey } from './requestUrl.ts';

interface Answered {
  readonly askedIn: number;
  readonly response: ApiResponse;
}

/** Requests for the same that are under way together, and the newest success that one has had. */
interface Equals {
  underWay: number;
  newest?: Answered;
}

const all = new Map<string, Equals>();

/** Questions are equal word for word, changes if they are of the same thing. */
const keyOf = (request: ApiRequest): string =>
  isQuestion(request) ? requestKey(request) : buildRequestUrl({ ...request, query: {} });

/** Follows a request that may be overtaken by an equal one. */
export function followRequest(request: ApiRequest, askedIn: number) {
  const key = keyOf(request);
  const equals: Equals = all.get(key) ?? { underWay: 0 };
  equals.underWay += 1;
  all.set(key, equals);
  return {
    /** Once it is over: the answer to a newer one, if that was quicker. */
    end(): ApiResponse | undefined {
      equals.underWay -= 1;
      if (equals.underWay === 0) all.delete(key);
      const { newest } = equals;
      return newest && newest.askedIn > askedIn ? newest.response : undefined;
    },
    /** Tells the others what it has brought into the store. */
    share(response: ApiResponse): void {
      if (isSuccess(response)) equals.newest = { askedIn, response };
    },
  };
}
