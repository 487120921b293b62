import { reportCaughtError } from '#telemetry/errorReports.ts';

type Task = (signal: AbortSignal) => Promise<void>;

/**
 * Returns a function that runs one task at a time. A new task aborts the previous one, and starts
 * when that has ended. Without an argument, the function only aborts.
 */
export function createLatestRunner(): (task?: Task) => void {
  let current = new AbortController();
  let atRest = Promise.resolve();
  return (task) => {
    current.abort();
    current = new AbortController();
    const { signal } = current;
    atRest = atRest.then(async () => {
      if (task && !signal.aborted) await task(signal).catch(reportCaughtError);
    });
  };
}
