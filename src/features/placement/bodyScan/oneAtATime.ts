import { reportCaughtError } from '#telemetry/errorReports.ts';

type Task = (signal: AbortSignal) => Promise<void>;

/**
 * Runs the latest of several tasks: it ends the one before, and begins once that has come to rest.
 * Without a task it only ends it.
 */
export function oneAtATime(): (task?: Task) => void {
  let present = new AbortController();
  let atRest = Promise.resolve();
  return (task) => {
    present.abort();
    present = new AbortController();
    const { signal } = present;
    atRest = atRest.then(async () => {
      if (task && !signal.aborted) await task(signal).catch(reportCaughtError);
    });
  };
}
