const LONGEST_WAIT = 15_000;

/** Some databases never answer. */
export const inTime = <T>(work: Promise<T>): Promise<T> =>
  Promise.race([
    work,
    new Promise<never>((_, reject) => {
      setTimeout(() => reject(new Error('The database does not answer')), LONGEST_WAIT);
    }),
  ]);
