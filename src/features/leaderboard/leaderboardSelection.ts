import { DAYS_AND_TIME_LEADERBOARD } from '#models/social/leaderboard.ts';
import { createSharedStore } from '#store/sharedState.ts';

/** The selected leaderboard, for all pages that show one. */
export const leaderboardSelection = createSharedStore(
  { id: DAYS_AND_TIME_LEADERBOARD },
  { chosen: (_state, id: string) => ({ id }) },
);
