import type { AppState } from '#models/AppState.ts';
import type { Coach } from '#models/catalogue/coach.ts';

/**
 * Selects the coach with whom the member has trained most in a month. Coaches without an image are
 * skipped.
 */
export const selectTopCoach = ({ monthlyTopCoaches }: AppState, month: string): Coach | undefined =>
  monthlyTopCoaches?.get(month)?.find(({ assetId }) => assetId !== undefined);
