import { attempt } from '#telemetry/errorReports.ts';

let session = new AbortController();
const resets = new Set<() => void>();

/**
 * Stands for the time between two log-outs. What is begun in a session (a request, a token renewal,
 * a queue) keeps its signal and stops, or drops what arrives, once the signal is aborted.
 */
export const currentSession = (): AbortSignal => session.signal;

/** Whatever keeps a member's data outside the store forgets it here. */
export const onSessionEnd = (reset: () => void): void => {
  resets.add(reset);
};

/** Ends what is under way, but not the session: the log-out itself must not queue behind it. */
export function stopWhatIsUnderWay(): void {
  session.abort();
  session = new AbortController();
}

export function endSession(): void {
  stopWhatIsUnderWay();
  // The last to come is the first to go: whoever builds on a state can still read it.
  for (const reset of [...resets].toReversed()) attempt(reset);
}
