/*
 * Requests the leaderboards, and selects them from the store by name. Sorting makes a copy, so the
 * order in the store doesn't change.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { createMemoizedSelector } from '#store/memoized.ts';

export const loadLeaderboards = () => apiRequest(endpoints.leaderboards, { cache: true });

/** Selects the leaderboards, sorted by name. */
export const selectLeaderboards = createMemoizedSelector(({ leaderboards }) =>
  leaderboards?.toSorted((one, other) => (one.displayName < other.displayName ? -1 : 1)),
);
