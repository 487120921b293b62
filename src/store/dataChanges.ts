import { createSharedStore } from './sharedState.ts';

/** The member's data on which other responses depend. */
export type ChangingData = 'workouts' | 'follows' | 'profile';

type Counts = Readonly<Record<ChangingData, number>>;

/** Number of changes since the start, with which `useReloadWhenStale` detects outdated data. */
export const dataChanges = createSharedStore({ workouts: 0, follows: 0, profile: 0 } as Counts, {
  changed: (counts, data: ChangingData): Partial<Counts> => ({ [data]: counts[data] + 1 }),
});
