import { currentSession } from './session.ts';

/** Does one thing after the other, and nothing more once the session is over in which it was asked for. */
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
