import { DAYS_AND_TIME_LEADERBOARD } from '#models/social/leaderboard.ts';
import { sharedState } from '#store/sharedState.ts';

/** The selected leaderboard, for all pages that show one. */
export const leaderboardSelection = sharedState(
  { id: DAYS_AND_TIME_LEADERBOARD },
  { chosen: (_state, id: string) => ({ id }) },
);
