import type { AppState } from '#models/AppState.ts';
import { change } from '#models/kernel/record.ts';
import { changeEntry, changeEveryEntry } from '../changes/maps.ts';

/** Lets go of the charts' data; the member's scores stay. */
export const purgeStrengthScoreCharts = (state: AppState): Partial<AppState> => ({
  strengthScoreActivityPastMonth: undefined,
  strengthScoreActivityPast6Months: undefined,
  strengthScoreDistributions: undefined,
  currentStrengthScores: changeEntry(
    state.currentStrengthScores,
    state.secureStorage.userInfo?.id ?? '',
    (scores) => changeEveryEntry(scores, (score) => change(score, { familyActivity: undefined })),
  ),
});
