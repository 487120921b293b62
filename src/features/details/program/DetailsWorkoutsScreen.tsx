/*
 * Pages through the workouts of a program. The program is loaded first; the views are then derived
 * from the store and the form, and the workout at the current index gets a load of its own. The
 * page shows the status of the program load until there is a view, and that of the workout load
 * afterwards.
 */
import { useState } from 'react';
import { hasNotFoundError } from '#design/hooks/hasNotFoundError.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { useProgramForm } from '#features/programs/useProgramForm.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { DetailsPage } from '../DetailsPage.tsx';
import { useViewedReport } from '../useViewedReport.ts';
import { useMissingMovements } from '../workout/useMissingMovements.ts';
import { loadProgramOfWorkouts } from './programRequests.ts';
import { ProgramUnavailable } from './ProgramUnavailable.tsx';
import { ProgramWorkoutHeaderPager } from './ProgramWorkoutHeaderPager.tsx';
import { loadProgramWorkout } from './programWorkoutRequests.ts';
import { programWorkoutViews } from './programWorkoutView.ts';

/** A pager with the workouts of a program. */
export function DetailsWorkoutsScreen(props: PageProps<'detailsWorkouts'>) {
  const { programId, index, fromWhere, workoutSignupId, fromDynamicLink, extra } = props;
  const breadcrumbs = extra?.breadcrumbs;
  const isFromSchedule = breadcrumbs?.fromWherePage === 'Full Schedule';
  // Raises a negative index to 0. The upper limit is unknown until there are views, so it is
  // applied further down.
  const [selectedIndex, setSelectedIndex] = useState(Math.max(0, index));
  useCatalogue('coaches');
  useCatalogue('movements');

  const load = useLoad(loadProgramOfWorkouts, programId);
  const form = useProgramForm(programId, { before: extra?.adjustmentIds, workoutSignupId });
  const args = { programId, form, fromWhere, workoutSignupId, isFromSchedule };
  const views = useFromStore((state) => programWorkoutViews(state, args, selectedIndex));
  // The index in the URL may be too high.
  const current = Math.min(selectedIndex, Math.max(0, views.length - 1));
  // Setting state while rendering makes React render again at once, and then both values agree, so
  // it doesn't loop. Index 9 with 4 views becomes 3. While there are no views, the requested index
  // is kept, or it would be lost to 0 before the workouts arrive.
  if (current !== selectedIndex && views.length > 0) setSelectedIndex(current);
  const isKnown = views.length > 0;
  const view = views[current];
  // A hook can't be skipped, so the index is -1 while no workout is known.
  const extras = useLoad(
    loadProgramWorkout,
    useMemberId(),
    programId,
    isKnown ? current : -1,
    form.shown,
  );
  useMissingMovements(view?.preview?.sets);

  // Also tells the opener about the new page. The correction above bypasses this and stays silent.
  const show = (page: number) => {
    setSelectedIndex(page);
    extra?.onPageChanged?.(page);
  };
  const origin = {
    fromWhere,
    fromWherePage: fromWhere,
    breadcrumbs,
    isLinked: fromDynamicLink,
  };
  // The workout is held back while the program loads, even if the store already yields a view.
  useViewedReport({ workout: load.busy ? undefined : view?.preview }, origin);
  return (
    <DetailsPage
      view={view}
      load={isKnown ? extras : load}
      origin={origin}
      place="Workouts Details"
      unavailable={hasNotFoundError(load) && <ProgramUnavailable />}
      header={<ProgramWorkoutHeaderPager views={views} current={current} onPageChanged={show} />}
    />
  );
}
