import type { AppState } from '#models/AppState.ts';
import type { AdjustmentOption } from '#models/catalogue/adjustments.ts';
import { LEVEL_OPTION } from '#models/catalogue/adjustments.ts';
import type { Program, ProgramWorkout } from '#models/catalogue/program.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { hasId } from './changes/lists.ts';
import { createMemoizedSelector } from './memoized.ts';

// An adjustable program has several variations, one for each level and duration. They have
// different workouts, or different sets in the same workouts. The store contains several
// variations, so each page must specify which one it shows.

/**
 * Ids of the adjustments that make up a variation: one for the level, and one or more for the
 * duration.
 */
export type ProgramForm = readonly string[];

/** Returns the key of a variation in `programWorkouts`. */
export const formKey = (programId: string, form: ProgramForm): string =>
  [programId, ...form.toSorted()].join(' ');

const findLevelOption = (options: readonly AdjustmentOption[] = []) =>
  options.find(({ id }) => id === LEVEL_OPTION);

/** Returns the variation of each program: the one that the member follows or the suggested one. */
export const selectProgramAdjustmentIds = createMemoizedSelector(
  ({ programAdjustmentPresets: presets, programAdjustments }): ReadonlyMap<string, ProgramForm> => {
    const forms = new Map<string, ProgramForm>();
    for (const [programId, { suggestedPresetId, adjustmentPresets }] of presets ?? []) {
      const options = programAdjustments?.get(programId);
      const level = findLevelOption(options)?.defaultItemId ?? [];
      const duration = adjustmentPresets.find(({ id }) => id === suggestedPresetId);
      const form = [level, duration?.adjustmentItemIds ?? []].flat();
      if (options && form.length > 0) forms.set(programId, form);
    }
    return forms;
  },
);

/**
 * Returns the level and the duration of a variation, and all levels and durations of the program.
 */
export function selectProgramChoices(state: AppState, programId: string, form: ProgramForm = []) {
  const { items: levels = [] } = findLevelOption(state.programAdjustments?.get(programId)) ?? {};
  const { adjustmentPresets: durations = [] } =
    state.programAdjustmentPresets?.get(programId) ?? {};
  const isIn = (itemId: string): boolean => form.includes(itemId);
  return {
    levels,
    durations,
    level: levels.find(({ id }) => isIn(id)),
    duration: durations.find((preset) => preset.adjustmentItemIds.every(isIn)),
  };
}

/**
 * Returns the workouts of a program in this variation, or in the member's one. Defaults to the
 * workouts in the program itself.
 */
export const selectSlots = (
  state: AppState,
  { id, programWorkouts = [] }: Program,
  form = selectProgramAdjustmentIds(state).get(id) ?? [],
): readonly ProgramWorkout[] => state.programWorkouts?.get(formKey(id, form)) ?? programWorkouts;

/** Returns the variation to which a workout belongs. */
export const selectFormOf = (
  { programWorkouts: forms }: AppState,
  { programWorkoutId }: Pick<Workout, 'programWorkoutId'>,
): ProgramForm | undefined =>
  [...(forms?.values() ?? [])].flat().find(({ id }) => id === programWorkoutId)?.adjustmentItemIds;

/**
 * Returns a workout with its sets. A workout in a program has the sets of its variation. Workouts
 * that the member has created may only be in `userWorkouts`.
 */
export const selectWorkout = (
  { workouts, userWorkouts }: AppState,
  { id = '', programWorkoutId = '' }: Partial<Pick<Workout, 'id' | 'programWorkoutId'>>,
): Workout | undefined =>
  workouts?.get(programWorkoutId) ?? workouts?.get(id) ?? userWorkouts?.find(hasId(id));
