import { inTime } from '#host/wait.ts';

/** Some databases never answer. */
export const fromDatabase = <T>(work: Promise<T>): Promise<T> =>
  inTime(work, 15_000, 'The database does not answer');
