import { withTimeout } from '#host/timeouts.ts';

/** Some databases never answer. */
export const fromDatabase = <T>(promise: Promise<T>): Promise<T> =>
  withTimeout(promise, 15_000, 'The database does not answer');
