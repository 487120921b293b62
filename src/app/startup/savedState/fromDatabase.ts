import { withTimeout } from '#host/timeouts.ts';

/** Some databases never answer. */
export const fromDatabase = <T>(work: Promise<T>): Promise<T> =>
  withTimeout(work, 15_000, 'The database does not answer');
