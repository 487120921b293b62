/*
 * Loads a shared workout by its sharing record and shows it with the common details page. The
 * loaders fill the store, and the screen reads both the raw workout and its finished view back
 * from there with the same arguments. The view goes to the page, while the raw workout drives the
 * extras, the missing movements and the view report.
 */
import { hasNotFoundError } from '#design/hooks/hasNotFoundError.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { detailsTexts } from '#l10n/details.ts';
import { useBackHandler } from '#navigation/backHandlers.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { DetailsPage } from '../DetailsPage.tsx';
import { useViewedReport } from '../useViewedReport.ts';
import { discardSharedWorkout } from '../workout/customWorkout.ts';
import { useMissingMovements } from '../workout/useMissingMovements.ts';
import { loadSharedWorkout, loadSharedWorkoutExtras } from '../workout/workoutRequests.ts';
import { WorkoutUnavailable } from '../workout/WorkoutUnavailable.tsx';
import { selectWorkoutToShow, workoutView } from '../workout/workoutView.ts';

/** A workout that another member has shared. It can only be opened by its link. */
export function CustomWorkoutSharingRecordScreen(props: PageProps<'customWorkoutSharingRecord'>) {
  const { sharingRecordId, extra } = props;
  const args = { sharingRecordId };
  useCatalogue('movements');
  const load = useLoad(loadSharedWorkout, sharingRecordId);
  const workout = useFromStore((state) => selectWorkoutToShow(state, args));
  // The id is undefined until the first load has put the workout into the store, so the extras
  // follow in a second step.
  const extras = useLoad(loadSharedWorkoutExtras, useMemberId(), workout?.id);
  const view = useFromStore((state) => workoutView(state, args));
  useMissingMovements(workout?.sets);
  const isWithdrawn = workout !== undefined && workout.publishState !== 'published';
  // A workout counts as gone if the server doesn't find it or if it is present but no longer
  // published. An undefined workout alone isn't enough, as it may still be loading.
  const hasGone = hasNotFoundError(load) || isWithdrawn;
  const origin = { breadcrumbs: extra?.breadcrumbs, isLinked: true };
  useViewedReport({ workout }, origin);
  const [, discard] = useTask(discardSharedWorkout);
  // Going back starts the discard task, which asks the member first. Without a view, or once the
  // workout is gone, there is nothing to discard and the handler is off.
  useBackHandler(() => void discard(), view !== undefined && !hasGone);
  return (
    <DetailsPage
      view={view}
      load={load}
      extras={extras}
      origin={origin}
      place={detailsTexts.workoutDetails}
      unavailable={hasGone && <WorkoutUnavailable isCustom />}
    />
  );
}
