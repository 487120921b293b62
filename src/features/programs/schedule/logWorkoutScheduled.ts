/*
 * Builds and sends the analytics event for a scheduled workout. The IDs on the workout are turned
 * into names with what the store holds at that moment, so a name that isn't loaded is undefined
 * and doesn't hold up the event. Breadcrumbs add where the member came from.
 */
import { breadcrumbProperties, wireNamesOf } from '#features/content/contentProperties.ts';
import { exploreFilterProperties } from '#features/filters/exploreFilterProperties.ts';
import type { AppState } from '#models/AppState.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { WorkoutType } from '#models/catalogue/workout.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { selectFromStore } from '#store/appStore.ts';
import type { TrackedEvent } from '#telemetry/analytics.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

type Properties = TrackedEvent['properties'];

/** Returns the properties of the workout. Analytics expects the JSON values of this event. */
function workoutProperties(state: AppState, workout: Workout): Properties {
  const { type, goalIds = [], trainingTypeIds = [] } = workout;
  // Goals missing from the store become undefined and are skipped below. If the first goal is
  // inactive and the second active, the second one is reported.
  const goals = goalIds.map((id) => state.goals?.get(id));
  return {
    workoutId: workout.id,
    workoutTitle: workout.title,
    coach: state.coaches?.get(workout.coachId ?? '')?.name,
    goal: goals.find((goal) => goal?.active)?.name,
    ...wireNamesOf(workout),
    workoutType: type && WorkoutType.write(type),
    workoutTrainingType:
      state.trainingTypes?.get(trainingTypeIds[0] ?? '')?.name ?? workout.trainingType,
  };
}

const programProperties = ({ programs }: AppState, { programId }: Workout): Properties => ({
  program: String(programId !== undefined),
  programId,
  programName: programs?.get(programId ?? '')?.name,
});

/** Logs a scheduled workout. Live classes have no program and no filters. */
export function logWorkoutScheduled(
  workout: Workout,
  breadcrumbs: EventBreadcrumbs = {},
  { isClass = false } = {},
): void {
  // Picks these four, so that nothing else from the breadcrumbs gets into the event.
  const { fromWherePage, fromWhereTab, fromWhereRow, fromWhereRankWithinRow } =
    breadcrumbProperties(breadcrumbs);
  // For a class, `false` is spread, which adds nothing. Later spreads win, so a property of the
  // workout replaces a filter property of the same name.
  logAnalyticsEvent('workoutScheduled', {
    ...(!isClass && {
      ...exploreFilterProperties(),
      ...selectFromStore((state) => programProperties(state, workout)),
    }),
    ...selectFromStore((state) => workoutProperties(state, workout)),
    fromWherePage,
    fromWhereTab,
    fromWhereRow,
    fromWhereRankWithinRow,
  });
}
