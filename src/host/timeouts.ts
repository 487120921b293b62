/** Resolves after the given time, or as soon as the signal is aborted. */
export function sleep(milliseconds: number, signal: AbortSignal): Promise<void> {
  return new Promise((resolve) => {
    const finish = (): void => {
      clearTimeout(timer);
      signal.removeEventListener('abort', finish);
      resolve();
    };
    const timer = setTimeout(finish, milliseconds);
    signal.addEventListener('abort', finish);
    if (signal.aborted) finish();
  });
}

/**
 * Rejects if the task takes too long, because unreachable devices and servers may never respond.
 */
export async function withTimeout<T>(task: Promise<T>, ms: number, failure: string): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const late = new Promise<never>((_resolve, reject) => {
    timer = setTimeout(() => reject(new Error(failure)), ms);
  });
  return Promise.race([task, late]).finally(() => clearTimeout(timer));
}

/** Returns the result of a task, or undefined if the task takes longer than this time. */
export const waitAtMost = <T>(ms: number, task: Promise<T>): Promise<T | undefined> =>
  Promise.race([task, new Promise<undefined>((resolve) => setTimeout(resolve, ms))]);
