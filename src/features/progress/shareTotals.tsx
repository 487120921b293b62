/*
 * Builds the share content for movements and for programs, each with a single card. The movements
 * card is given no figures, while the programs card combines the statistics from the caller with
 * the name of the current program from the store.
 */
import { commonTexts } from '#l10n/common.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import { homeTexts } from '#l10n/home.ts';
import { progressTexts } from '#l10n/progress.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import type { StatisticPrograms } from '#models/progress/statistics.ts';
import type { ShareContent } from '#models/social/sharing.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectCurrentEnrollment } from '#store/selectors.ts';
import { StatsShareCard } from './cards/StatsShareCard.tsx';
import { TotalsShareCard } from './cards/TotalsShareCard.tsx';

/**
 * The card takes no props, so the caller needs no statistics to share this.
 */
export const shareMovements = (): ShareContent => ({
  cards: [{ content: <TotalsShareCard /> }],
  layoutName: 'Monthly Review',
  sharedProperties: { sharedItem: commonTexts.movements },
  screenProperties: { homescreen: 'progressOverTime' },
  fileNameFor: () => 'wexal_progress_over_time.png',
  shareTitle: progressTexts.profileSummary,
});

export function sharePrograms(programs: StatisticPrograms): ShareContent {
  const title = homeTexts.totalPrograms('titleCase');
  // Without an enrollment, or without a name in it, the row stays and shows a dash.
  const current = selectFromStore(selectCurrentEnrollment)?.programName ?? '-';
  // The label contains a line break, which becomes a space in the row. As the pattern is a string,
  // replace changes only the first one; a label with two breaks would keep the second.
  const workouts = progressTexts.totalProgramWorkouts.replace('\n', ' ');
  return {
    cards: [
      {
        content: (
          <StatsShareCard
            figure={formatWholeNumber(programs.total)}
            title={title}
            rows={[
              [sharingTexts.shareableTotalVolume, 'number', programs.totalProgramVolume],
              [workouts, 'numWorkouts', programs.totalProgramWorkouts],
              [commonTexts.totalDuration, 'duration', programs.totalDuration],
              [progressTexts.current, 'text', undefined, current],
            ]}
          />
        ),
      },
    ],
    layoutName: 'Progress Over Time: Programs',
    sharedProperties: { sharedItem: commonTexts.programs },
    fileNameFor: () => 'programs.png',
    shareTitle: title.toUpperCase(),
  };
}
