/*
 * Shows what a member lifted in their first workout, as a total followed by a foldable section of
 * sets for each movement. The page loads the workout into the store, reads it back by its id, and
 * gives it to both FirstSummary and Volume. Volume appears once the history is there.
 */
import { NumberWithUnitText } from '#design/figures/NumberWithUnitText.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { CollapsibleSection } from '#design/rows/CollapsibleSection.tsx';
import { SectionHeading } from '#design/text/SectionHeading.tsx';
import { effortFigures, weightFigures } from '#features/formFeedback/sets/setFigures.ts';
import { SetRow } from '#features/progress/movement/SetRows.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import { describeMovementSets } from '#l10n/setTexts.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { FirstSummary } from './parts/FirstSummary.tsx';
import css from './parts/Summary.module.css';
import { loadFirstSummary } from './summaryRequests.ts';

/** The volume of each movement. The sets are numbered across all movements. */
function Volume({ history }: { readonly history: WorkoutHistory }) {
  // May still be undefined. The sections take their names from the history itself, and use the
  // catalogue just for details of the figures.
  const movements = useFromStore((state) => state.movements);
  const { movementSets = [], workoutType } = history;
  // Sums over all movements, including those that are left out of the list below for lack of a
  // name or sets.
  const total = movementSets.reduce((sum, { totalVolume }) => sum + totalVolume, 0);
  // Counts the sets of the movements before the given one. If the first two have 3 and 4 sets,
  // index 2 gives 7, and its first set becomes number 3 + 4 + 0 + 1 = 8. For index 0 the slice is
  // empty and the sum is 0.
  const setsBefore = (index: number) =>
    movementSets.slice(0, index).reduce((sum, { sets = [] }) => sum + sets.length, 0);
  return (
    <>
      <SectionHeading
        text={commonTexts.totalVolume}
        action={<NumberWithUnitText value={formatWholeNumber(total)} unit={commonTexts.lbs} />}
      />
      {movementSets.map(({ movementName, movementId, sets = [] }, index) => {
        // The skipped movement keeps its place in the array, so the indexes that setsBefore
        // receives stay valid. The sets of an unnamed movement still count towards the numbers of
        // later ones.
        if (movementName === undefined || sets.length === 0) return null;
        const known = movements?.get(movementId);
        return (
          <CollapsibleSection
            key={index}
            isOpen
            className={css.foldedMovement}
            header={
              <>
                {movementName}
                <span className={css.facts}>{describeMovementSets(workoutType, sets, known)}</span>
              </>
            }
          >
            <ul className={css.foldedSets}>
              {sets.map((set, position) => (
                <SetRow
                  key={position}
                  set={set}
                  number={setsBefore(index) + position + 1}
                  movement={known}
                  movementName={movementName}
                  records={set.prs ?? []}
                  columns={[weightFigures(set, known), effortFigures(set, known)]}
                />
              ))}
            </ul>
          </CollapsibleSection>
        );
      })}
    </>
  );
}

/** The results of the member's first workout. */
export function FirstWorkoutSummaryScreen(page: PageProps<'firstWorkoutSummary'>) {
  const { workoutHistoryId: id, userId } = page;
  const load = useLoad(loadFirstSummary, userId, id);
  const history = useFromStore((state) => state.workoutHistoryDetails?.get(id));
  return (
    <FirstSummary
      title={summariesTexts.firstWexalWorkout}
      summaryType="first workout"
      greeting={summariesTexts.firstWexalWorkoutTitle}
      load={load}
      history={history}
      ownerId={userId}
    >
      {history && <Volume history={history} />}
    </FirstSummary>
  );
}
