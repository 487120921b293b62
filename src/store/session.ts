import { runSafely, SessionEndedError } from '#telemetry/errorReports.ts';

let session = new AbortController();
const resets = new Set<() => void>();

/**
 * Returns a signal that is aborted at log-out. Requests, token renewals and queues keep the signal
 * of the session in which they start, and call `throwIfAborted()` before they continue. Otherwise,
 * they could act for the next member.
 */
export const currentSession = (): AbortSignal => session.signal;

/** Registers a function that clears member data outside the store at log-out. */
export const onSessionEnd = (reset: () => void): void => {
  resets.add(reset);
};

export function endSession(): void {
  session.abort(new SessionEndedError());
  session = new AbortController();
  // Reset in reverse order, so that each reset can still read the state that it depends on.
  for (const reset of [...resets].toReversed()) runSafely(reset);
}
