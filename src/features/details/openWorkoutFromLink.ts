/*
 * Makes sure that the workout is in the store, then that its program is there with its workouts,
 * and reads each back after loading. The result is the program's pager at the right position, the
 * workout's own page, or an explanation. A failed load ends the task without any of these.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { runTask } from '#design/hooks/runTask.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { openExplore } from '#features/browse/openExplore.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { effectiveWorkoutIds } from '#models/catalogue/programValues.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { isCustomWorkout } from '#models/catalogue/workoutValues.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { selectFromStore } from '#store/appStore.ts';
import { loadForLink } from './loadForLink.ts';
import { openProgramWorkoutPager } from './openProgramWorkoutPager.ts';

/**
 * Both lookups return the state of the store at the time of the call, so they must be repeated
 * after a load.
 */
const findWorkout = (id: string) => selectFromStore((state) => state.workouts?.get(id));
const findProgram = (id: string) => selectFromStore((state) => state.programs?.get(id));

/** Explains that a custom workout was deleted. */
export const explainWorkoutDeleted = (context: TaskContext) =>
  context.showModal({
    title: detailsTexts.thisWorkoutNoLongerExists,
    message: detailsTexts.itHasBeenRemoved,
    buttons: [{ label: commonTexts.close }],
  });

/**
 * Picks the explanation by the kind of link first and the type of workout second.
 */
function explainWorkoutUnavailable(
  context: TaskContext,
  workout: Workout | undefined,
  isLive: boolean,
) {
  // This comes first, so a link to a live class gets the alert even if the workout is a custom
  // one.
  if (isLive) return context.showAlert(commonTexts.error, detailsTexts.unableToOpenLiveWorkout);
  if (isCustomWorkout(workout?.type)) return explainWorkoutDeleted(context);
  return context.showModal({
    title: detailsTexts.workoutUnavailable,
    message: detailsTexts.workoutUnavailableDescription,
    buttons: [{ label: detailsTexts.browseWorkouts, action: () => openExplore('workout') }],
  });
}

async function openWorkout(
  context: TaskContext,
  workoutId: string,
  liveWorkoutId: string | undefined,
  breadcrumbs: EventBreadcrumbs,
): Promise<void> {
  const loadWorkout = () => apiRequest(endpoints.workoutDetails, { params: { workoutId } });
  // A stored workout is used without a request. If loading was needed and gave nothing, no
  // explanation is added here.
  if (!findWorkout(workoutId) && !(await loadForLink(context, loadWorkout))) return;
  const workout = findWorkout(workoutId);
  const isLive = liveWorkoutId !== undefined;
  const state = workout?.publishState;
  // An upcoming workout is accepted only when the link names a live class. Without one, it counts
  // as unavailable.
  if (state === 'published' || (isLive && state === 'upcoming')) {
    const programId = workout?.programId;
    const openWithoutProgram = () =>
      context.goTo('workoutDetails', {
        workoutId,
        liveWorkoutId,
        fullScreenDialog: true,
        fromDynamicLink: true,
        extra: { breadcrumbs },
      });
    if (programId === undefined) return openWithoutProgram();
    const loadProgram = () => apiRequest(endpoints.programDetails, { params: { programId } });
    const known = findProgram(programId);
    // Programs from lists have no workouts.
    const isWhole = known && effectiveWorkoutIds(known).length > 0;
    // A stored program without workout ids is loaded again, because the position of the workout
    // couldn't be found in it.
    if (!isWhole && !(await loadForLink(context, loadProgram))) return;
    const program = findProgram(programId);
    // An unpublished or missing program gives an empty list. The index is then -1 and neither
    // return below applies, so the member sees the explanation although the workout itself is
    // published.
    const ids = program?.publishState === 'published' ? effectiveWorkoutIds(program) : [];
    const index = ids.indexOf(workoutId);
    // An index of 0 or more proves that the list came from a published program, so the program is
    // defined here. For ids a, b and c, a link to c opens the pager at index 2.
    if (index >= 0)
      return context.go(() => openProgramWorkoutPager(program!, index, { breadcrumbs }));
    if (ids.length > 0) return openWithoutProgram(); // the program no longer contains the workout
  }
  // Reached with a workout in the wrong state, or with a program that offers no workouts.
  await explainWorkoutUnavailable(context, workout, isLive);
}

/**
 * Opens a workout from a link, within its program if it has one. If the workout is unavailable,
 * shows the reason.
 */
export const openWorkoutFromLink = (
  workoutId: string,
  liveWorkoutId: string | undefined,
  breadcrumbs: EventBreadcrumbs,
) => runTask((context) => openWorkout(context, workoutId, liveWorkoutId, breadcrumbs));
