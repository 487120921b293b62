import type { AppState } from '#models/AppState.ts';
import type { Coach } from '#models/catalogue/coach.ts';

/** With whom the member has trained most in a month, of those who have a picture to show. */
export const selectTopCoach = ({ monthlyTopCoaches }: AppState, month: string): Coach | undefined =>
  monthlyTopCoaches?.get(month)?.find(({ assetId }) => assetId !== undefined);
