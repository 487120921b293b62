/*
 * Works out which variation of a workout to show, loads it and hands the result to DetailsPage.
 * The route props are combined with the member's plan and the program form into `args`, which the
 * store selectors use to pick the workout and build the view. The loads then follow the id of the
 * picked workout, so another choice in the form or another live session changes what is loaded.
 * Choosing a session changes only local state, not the route.
 */
import { useState } from 'react';
import { hasNotFoundError } from '#design/hooks/hasNotFoundError.ts';
import { useClockValue } from '#design/hooks/useClockValue.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { isWaiting } from '#features/programs/live/liveSignUp.ts';
import { useProgramForm } from '#features/programs/useProgramForm.ts';
import { detailsTexts } from '#l10n/details.ts';
import { isCustomWorkout } from '#models/catalogue/workoutValues.ts';
import type { PageProps } from '#navigation/routes.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { DetailsPage } from '../DetailsPage.tsx';
import { loadProgramOfWorkouts } from '../program/programRequests.ts';
import { tileView } from '../tileView.ts';
import { useViewedReport } from '../useViewedReport.ts';
import { findPlan } from './findPlan.ts';
import { LiveSessions } from './LiveSessions.tsx';
import { useMissingMovements } from './useMissingMovements.ts';
import { loadWorkout, loadWorkoutExtras } from './workoutRequests.ts';
import { WorkoutUnavailable } from './WorkoutUnavailable.tsx';
import { findLiveSession, selectWorkoutToShow, workoutView } from './workoutView.ts';

/** The details of a workout, with the buttons to start, schedule or edit it. */
export function WorkoutDetailsScreen(props: PageProps<'workoutDetails'>) {
  const [liveWorkoutId, setLiveWorkoutId] = useState(props.liveWorkoutId);
  const { workoutId, programId, workoutNumber, extra } = props;
  const { fromWhere, fromWherePage = fromWhere, fromWhereSubPage } = props;
  const breadcrumbs = extra?.breadcrumbs;
  const plan = useFromStore((state) => findPlan(state, props));
  const workoutSignupId = props.workoutSignupId ?? plan?.workoutSignupId;
  // The member may have chosen another variation since the page was opened.
  const programWorkoutId = plan?.programWorkoutsData?.programWorkoutId ?? props.programWorkoutId;
  const known = { workoutId, liveWorkoutId, programWorkoutId, programId, workoutNumber };
  // The form needs the program's id, but the full `args` need the form. This first lookup without
  // the form breaks that circle, and falls back to the program in the route.
  const inProgram = useFromStore(
    (state) => selectWorkoutToShow(state, known)?.programId ?? programId,
  );
  const args = {
    ...known,
    form: useProgramForm(inProgram, {
      before: extra?.adjustmentIds,
      programWorkoutId,
      plan,
      workoutSignupId,
    }),
    isScheduled: props.scheduledDate !== undefined,
    isFromSchedule: breadcrumbs?.fromWherePage === 'Full Schedule',
    tile: extra?.tile,
  };
  useCatalogue('coaches');
  // Re-render when the class starts, because the sign-up closes then.
  useClockValue(() => {
    const live = selectFromStore((state) => findLiveSession(state, args));
    return live && isWaiting(live);
  });
  const workout = useFromStore((state) => selectWorkoutToShow(state, args));
  // The picked variation can have another id than the route. Until one is found in the store, the
  // route's id is loaded.
  const id = workout?.id ?? workoutId;
  // A variation shown by the form wins. Without one, the planned or linked variation applies.
  const shownProgramWorkoutId = (args.form.shown && workout?.programWorkoutId) || programWorkoutId;
  const load = useLoad(loadWorkout, id, liveWorkoutId, shownProgramWorkoutId);
  const extras = useLoad(loadWorkoutExtras, useMemberId(), id, liveWorkoutId);
  const [wasCustom] = useState(isCustomWorkout(workout?.type)); // a deleted workout has no type
  // The tapped tile fills the page as long as the store can't provide a view of the workout.
  const view = useFromStore((state) => workoutView(state, args) ?? tileView(state, extra?.tile));
  useLoad(loadProgramOfWorkouts, workout?.programId);
  useMissingMovements(workout?.sets);

  // Applies only to pages opened by a link, and only once the workout is known. An 'upcoming'
  // workout counts as withdrawn unless a live session is chosen, while a 'published' one never
  // does.
  const isWithdrawn =
    props.fromDynamicLink &&
    workout !== undefined &&
    workout.publishState !== 'published' &&
    !(liveWorkoutId !== undefined && workout.publishState === 'upcoming');
  const unavailable = (hasNotFoundError(load) || isWithdrawn) && (
    <WorkoutUnavailable isCustom={wasCustom || isCustomWorkout(workout?.type)} />
  );
  const origin = {
    fromWhere,
    fromWherePage,
    fromWhereSubPage,
    breadcrumbs,
    isLinked: props.fromDynamicLink,
  };
  useViewedReport({ workout }, origin);
  return (
    <DetailsPage
      view={view}
      heroTag={props.heroTag}
      load={load}
      extras={extras}
      origin={origin}
      place={detailsTexts.workoutDetails}
      unavailable={unavailable}
    >
      {liveWorkoutId !== undefined && (
        <LiveSessions workoutId={workoutId} chosen={liveWorkoutId} onChosen={setLiveWorkoutId} />
      )}
    </DetailsPage>
  );
}
