import type { DateTime } from '#models/kernel/dateTime.ts';
import { isWithin, now, seconds } from '#models/kernel/dateTime.ts';
import { currentSession, onSessionEnd } from '#store/session.ts';

/**
 * Time in which later callers can share a pending request. After that, they send a new one, because
 * the connection may be dead.
 */
const MAX_AGE = seconds(3);

interface SharedRequest<Result> {
  readonly result: Promise<Result>;
  readonly startedAt: DateTime;
  readonly controller: AbortController;
  /** Number of callers that still need the result. */
  callers: number;
}

interface Caller {
  /** Aborted when the caller no longer needs the result. Defaults to the end of the session. */
  readonly signal?: AbortSignal;
  /** Sends a new request, which later callers can join. */
  readonly isNew?: boolean | undefined;
}

/** Creates a group of requests that callers share if they need the same result at the same time. */
export function sharedRequests<Result>() {
  /** The newest request for each key. */
  const newest = new Map<string, SharedRequest<Result>>();
  /** All requests in flight, including those that new callers can't join any more. */
  const inFlight = new Set<AbortController>();
  const stopSharing = (): void => newest.clear();
  onSessionEnd(stopSharing);

  function start(key: string, send: (signal: AbortSignal) => Promise<Result>) {
    const controller = new AbortController();
    const request = {
      result: send(controller.signal),
      startedAt: now(),
      controller,
      callers: 0,
    };
    const close = (): void => {
      inFlight.delete(controller);
      if (newest.get(key) === request) newest.delete(key);
    };
    inFlight.add(controller);
    newest.set(key, request);
    controller.signal.addEventListener('abort', close);
    request.result.then(close, close);
    return request;
  }

  return {
    /**
     * Joins the newest request with the same key, or sends a new one. The request is aborted when
     * no caller needs it any more.
     */
    async share(
      key: string,
      send: (signal: AbortSignal) => Promise<Result>,
      { signal = currentSession(), isNew = false }: Caller = {},
    ): Promise<Result> {
      const newestRequest = isNew ? undefined : newest.get(key);
      const request =
        newestRequest && isWithin(MAX_AGE, newestRequest.startedAt)
          ? newestRequest
          : start(key, send);
      request.callers += 1;
      const removeCaller = (): void => {
        request.callers -= 1;
        if (request.callers === 0) request.controller.abort(signal.reason);
      };
      signal.addEventListener('abort', removeCaller);
      return request.result.finally(() => signal.removeEventListener('abort', removeCaller));
    },
    /** Makes new callers send their own requests. */
    stopSharing,
    /** Aborts all requests as if the connection were lost. */
    abortAll: (): void => inFlight.forEach((controller) => controller.abort()),
  };
}
