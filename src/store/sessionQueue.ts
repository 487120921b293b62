import { currentSession } from './session.ts';

/**
 * Creates a queue that runs one task at a time. After log-out, the waiting tasks of the session are
 * rejected.
 */
export function sessionQueue() {
  let last: Promise<unknown> = Promise.resolve();
  return <Result>(task: (session: AbortSignal) => Promise<Result>): Promise<Result> => {
    const session = currentSession();
    const run = last.then(() => {
      session.throwIfAborted();
      return task(session);
    });
    last = run.catch(() => {});
    return run;
  };
}
