/*
 * Turns a completed workout into a new draft and opens it in the builder. Planned sets from the
 * store are preferred, after a request if the workout isn't there yet. Without them, a free lift
 * is rebuilt from its performed sets, while another workout ends in an error message.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { runTask } from '#design/hooks/runTask.ts';
import { UserFacingError } from '#design/hooks/userFacingError.ts';
import { builderTexts } from '#l10n/builder.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { freeLiftWorkoutId } from '#models/catalogue/specialWorkouts.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { selectFromStore } from '#store/appStore.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { setsFromPerformed } from './draftFromSummary.ts';
import { openDraft } from './openDraft.ts';

const SCREEN = 'Workout Summary';

const logOpened = (): void =>
  logAnalyticsEvent('buttonTapped', {
    buttonText: 'Create Custom Workout',
    screenTitle: SCREEN,
    destination: 'Custom Workout Draft Screen',
  });

const known = (id: string) => selectFromStore(({ workouts }) => workouts?.get(id));

/** Loads a workout into the store. A failure is ignored: the caller then treats it as deleted. */
async function loadWorkout(workoutId: string): Promise<void> {
  // The response isn't inspected here. The caller looks in the store again to see whether the
  // workout has arrived.
  await apiRequest(endpoints.workoutDetails, { params: { workoutId } });
}

/**
 * Opens a completed workout in the builder, as a new custom workout. A free lift has no planned
 * sets, so they are created from the performed ones.
 */
export const createCustomWorkoutFromSummary = ({
  workoutId,
  movementSets = [],
}: WorkoutHistory): Promise<unknown> =>
  runTask(async (context) => {
    if (!known(workoutId)) await context.load(() => loadWorkout(workoutId));
    // A workout that is still missing gives an empty list of sets, the same as one without planned
    // sets, so both take the path below.
    const { sets = [], title, description } = known(workoutId) ?? {};
    const isFreeLift = workoutId === freeLiftWorkoutId;
    if (sets.length > 0) {
      logOpened();
      // A free lift starts with an empty title, and `actionsFor` then offers no save until the
      // member enters one.
      const workout = Workout.make({
        sets,
        title: isFreeLift ? '' : title,
        description,
        createdSource: 'activityFeed',
      });
      return openDraft(context, { howCreated: 'activityFeed', workout, fromWhere: SCREEN });
    }
    if (!isFreeLift) throw new UserFacingError(builderTexts.failedToCreateCustomWorkout);
    // The movements must be in the store before the sets are built, since the selector below
    // asserts that they exist.
    await context.load(() => apiRequest(endpoints.movements, { cache: true }));
    logOpened();
    const workout = Workout.make({
      sets: setsFromPerformed(
        movementSets,
        selectFromStore((state) => state.movements)!,
      ),
      title: '',
      createdSource: 'freeLift',
    });
    return openDraft(context, { howCreated: 'freeLift', workout, fromWhere: SCREEN });
  });
