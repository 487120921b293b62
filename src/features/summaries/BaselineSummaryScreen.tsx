/*
 * Shows the weights that a baseline workout led to, inside the frame that FirstSummary provides.
 * One load fills the store with the workout and its calibrations, and the screen reads both back
 * by the id of the workout history. The names of the movements come from the catalogue, and
 * startingWeights joins them with the calibrations into the rows of the table.
 */
import { useLoad } from '#design/hooks/useLoad.ts';
import { StatsTable } from '#design/rows/StatsTable.tsx';
import { AsyncContent, LoadStatus } from '#design/screen/AsyncContent.tsx';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { builderTexts } from '#l10n/builder.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { FirstSummary } from './parts/FirstSummary.tsx';
import css from './parts/Summary.module.css';
import { startingWeights } from './startingWeights.ts';
import { loadBaselineSummary } from './summaryRequests.ts';

/** The starting weights that the baseline workout has determined. */
export function BaselineSummaryScreen(page: PageProps<'baselineSummary'>) {
  const { workoutHistoryId: id, workoutId, userId } = page;
  const load = useLoad(loadBaselineSummary, userId, id, workoutId);
  const history = useFromStore((state) => state.workoutHistoryDetails?.get(id));
  // The history is passed on only once these results are in the store too, so FirstSummary doesn't
  // get a workout whose weights are still missing.
  const calibrations = useFromStore((state) => state.calibrationResults?.get(id));
  // This has its own load and retry, so a failure to get the names affects the table and leaves
  // the rest of the summary readable.
  const movements = useCatalogue('movements');
  return (
    <FirstSummary
      title={summariesTexts.startingWeights}
      summaryType="baseline"
      greeting={summariesTexts.baselineWorkoutTitle}
      load={load}
      history={calibrations && history}
      ownerId={userId}
    >
      <p className={css.suggestions}>{summariesTexts.yourWeightSuggestions}</p>
      <AsyncContent {...movements} empty={<LoadStatus load={movements.load} />}>
        {(known) => (
          <div className={css.edge}>
            <StatsTable
              sections={[
                {
                  rows: startingWeights(calibrations, known).map(({ name, reps, pounds }) => ({
                    label: name,
                    fact: builderTexts.numReps(reps),
                    kind: 'volume',
                    value: pounds,
                  })),
                },
              ]}
            />
          </div>
        )}
      </AsyncContent>
    </FirstSummary>
  );
}
