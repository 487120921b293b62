/*
 * Turns workouts, programs and breadcrumbs into flat sets of analytics properties. Ids are
 * resolved to names through the maps in the app state, so a name is missing while its map isn't
 * loaded. The properties for viewing or saving a workout extend the general ones for workouts,
 * while programs have a set of their own. Numbers and booleans are sent as text.
 */
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import type { AppState } from '#models/AppState.ts';
import { coachDisplayName } from '#models/catalogue/coach.ts';
import type { Program } from '#models/catalogue/program.ts';
import { effectiveWorkoutIds } from '#models/catalogue/programValues.ts';
import { freeLiftWorkoutId } from '#models/catalogue/specialWorkouts.ts';
import { Level, TargetArea } from '#models/catalogue/traits.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { durationMinutes, isCustomWorkout } from '#models/catalogue/workoutValues.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import type { TrackedEvent } from '#telemetry/analytics.ts';

// Analytics properties of workouts and programs, in the format that the analytics services expect.

type Properties = TrackedEvent['properties'];

/**
 * Joins the names of the known ids and skips the others, because `flatMap` drops the empty array.
 * The set removes repeated names: if `a` and `b` are both called "Strength" and `c` is unknown,
 * the result is "Strength". Without any match it is an empty text, not undefined.
 */
export const namesOf = (
  known: ReadonlyMap<string, { readonly name: string }> | undefined,
  ids: readonly (string | undefined)[] = [],
): string => [...new Set(ids.flatMap((id) => known?.get(id ?? '')?.name ?? []))].join(', ');

/** Returns the properties for the member's path to the content. Missing parts are "NA". */
export const breadcrumbProperties = ({
  customProperties,
  ...breadcrumbs
}: EventBreadcrumbs): Properties => ({
  fromWhereTab: breadcrumbs.fromWhereTab ?? 'NA',
  fromWherePage: breadcrumbs.fromWherePage ?? 'NA',
  fromWhereRow: breadcrumbs.fromWhereRow ?? 'NA',
  previousPage: breadcrumbs.previousPage ?? 'NA',
  fromWhereRowNumber: String(breadcrumbs.fromWhereRowNumber ?? 'NA'),
  fromWhereRankWithinRow: String(breadcrumbs.fromWhereRankWithinRow ?? 'NA'),
  numDisplayed: String(breadcrumbs.numDisplayed ?? 'NA'),
  ...customProperties,
});

/** Returns the JSON values of level and target area, which some events contain. */
export const wireNamesOf = ({
  level,
  targetArea,
}: Partial<Pick<Workout, 'level' | 'targetArea'>>) => ({
  level: level && Level.write(level),
  targetArea: targetArea && String(TargetArea.write(targetArea)),
});

/**
 * The first match wins, so the order matters: a custom workout for active recovery counts as
 * custom, and the program is considered only when no earlier case applies.
 */
function workoutKindText({ id, type, targetArea, programId }: Workout): string {
  if (id === freeLiftWorkoutId) return commonTexts.freeLift;
  if (isCustomWorkout(type)) return commonTexts.custom;
  if (targetArea === 'activeRecovery') return commonTexts.activeRecovery;
  return programId === undefined ? browseTexts.nonProgram : commonTexts.program;
}

/**
 * Looks through all personalized groups in the state. Until they are loaded, nothing counts as
 * recommended.
 */
export const isRecommended = (
  { explorePersonalizedTileGroups = [] }: AppState,
  workoutId: string | undefined,
): boolean =>
  explorePersonalizedTileGroups.some(({ tiles }) =>
    tiles.some((tile) => tile.workoutId === workoutId),
  );

/** Returns the properties for all events about a workout. */
export function workoutProperties(state: AppState, workout: Workout): Properties {
  const { programId } = workout;
  const coach = state.coaches?.get(workout.coachId ?? '');
  // An unknown coach or program leaves its name undefined, while `program` is still "true" or
  // "false". The training type needs `||` because `namesOf` returns an empty text when it finds
  // nothing, which `??` would keep instead of falling back to the workout's own `trainingType`.
  return {
    coach: coach && coachDisplayName(coach),
    goal: namesOf(state.goals, workout.goalIds),
    level: workout.level,
    program: String(programId !== undefined),
    programId,
    programName: state.programs?.get(programId ?? '')?.name,
    workoutId: workout.id,
    workoutSubType: workout.type,
    workoutTitle: workout.title,
    workoutType: workoutKindText(workout).toLowerCase(),
    workoutTrainingType:
      namesOf(state.trainingTypes, workout.trainingTypeIds) || workout.trainingType,
  };
}

/** Returns the properties for events about viewing or saving a workout. */
export function workoutContentProperties(state: AppState, workout: Workout): Properties {
  const minutes = durationMinutes(workout.duration);
  // An unknown duration has to be tested before the conversion, since `String(undefined)` would
  // send the word "undefined". The date has an explicit pattern here, unlike the one for programs,
  // so the two must not be merged without checking the format.
  return {
    ...workoutProperties(state, workout),
    estimatedDuration: minutes === undefined ? undefined : String(minutes),
    publishedAt: workout.publishedAt && formatDate(workout.publishedAt, 'M/d/y'),
    recommended: String(isRecommended(state, workout.id)),
    targetArea: workout.targetArea,
  };
}

/** Returns the properties for events about viewing or saving a program. */
export const programContentProperties = (state: AppState, program: Program): Properties => ({
  coach: namesOf(
    state.coaches,
    program.workouts?.map(({ coachId }) => coachId),
  ),
  goal: namesOf(state.goals, program.goalIds),
  level: program.level,
  numberOfWorkouts: String(effectiveWorkoutIds(program).length),
  programCadence: String(program.workoutsPerWeek),
  programDuration: commonTexts.numWeeks(program.weeks).toLowerCase(),
  programId: program.id,
  programName: program.name,
  publishedAt: program.publishedAt && formatDate(program.publishedAt),
});
