/*
 * Opens a draft made from a finished workout. The workout is taken from the store, after a request
 * if it isn't there yet. If it has sets, they are copied; a free lift without sets is rebuilt from
 * the performed sets and the movements.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { withProgressOrBack } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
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

/**
 * Reads the store anew on each call, so calling it after a request finds what has arrived since.
 */
const known = (id: string) => selectFromStore(({ workouts }) => workouts?.get(id));

const loadWorkout = (workoutId: string) =>
  withProgressOrBack(() => apiRequest(endpoints.workoutDetails, { params: { workoutId } }));
const loadMovements = () =>
  withProgressOrBack(() => apiRequest(endpoints.movements, { cache: true }));

/** Opens a workout that was done as one of the member's own. Free exercise is put together from its sets. */
export async function createCustomWorkoutFromSummary({
  workoutId,
  movementSets = [],
}: WorkoutHistory): Promise<void> {
  // The result of the request only tells whether to go on; the workout itself is read from the
  // store below.
  if (!known(workoutId) && !(await loadWorkout(workoutId))) return;
  // If the workout still isn't in the store, the sets are empty and the cases after the copy
  // decide.
  const { sets = [], title, description } = known(workoutId) ?? {};
  const isFreeLift = workoutId === freeLiftWorkoutId;
  if (sets.length > 0) {
    logOpened();
    // The copy has no id. A free lift gets an empty title, and `actionsFor` offers no save for
    // such a draft until it is named.
    const workout = Workout.make({
      sets,
      title: isFreeLift ? '' : title,
      description,
      createdSource: 'activityFeed',
    });
    return openDraft({ howCreated: 'activityFeed', workout, fromWhere: SCREEN });
  }
  // Only a free lift can be rebuilt from performed sets; any other workout without sets ends with
  // a message.
  if (!isFreeLift) return showAppSnackBar(builderTexts.failedToCreateCustomWorkout);
  // `setsFromPerformed` needs the movements, so they are loaded first if the store has none.
  if (!selectFromStore(({ movements }) => movements) && !(await loadMovements())) return;
  const movements = selectFromStore((state) => state.movements) ?? new Map<string, never>();
  logOpened();
  const workout = Workout.make({
    sets: setsFromPerformed(movementSets, movements),
    title: '',
    createdSource: 'freeLift',
  });
  return openDraft({ howCreated: 'freeLift', workout, fromWhere: SCREEN });
}
