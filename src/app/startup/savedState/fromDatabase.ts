import { withTimeout } from '#host/timeouts.ts';

/** Adds a timeout, because some browsers' databases never respond. */
export const fromDatabase = <T>(promise: Promise<T>): Promise<T> =>
  withTimeout(promise, 15_000, 'The database does not answer');
