import { attempt, SessionOver } from '#telemetry/errorReports.ts';

let session = new AbortController();
const resets = new Set<() => void>();

/**
 * Stands for the time between two log-outs. What is begun in a session (a request, a token renewal,
 * a queue) keeps its signal and ends once that is aborted: `session.throwIfAborted()`, so that nothing
 * goes on as somebody else.
 */
export const currentSession = (): AbortSignal => session.signal;

/** Whatever keeps a member's data outside the store forgets it here. */
export const onSessionEnd = (reset: () => void): void => {
  resets.add(reset);
};

export function endSession(): void {
  session.abort(new SessionOver());
  session = new AbortController();
  // The last to come is the first to go: whoever builds on a state can still read it.
  for (const reset of [...resets].toReversed()) attempt(reset);
}
