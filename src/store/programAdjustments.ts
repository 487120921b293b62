import type { AppState } from '#models/AppState.ts';
import type { AdjustmentOption } from '#models/catalogue/adjustments.ts';
import type { Program, ProgramWorkout } from '#models/catalogue/program.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { hasId } from './changes/lists.ts';
import { createMemoizedSelector } from './memoized.ts';

// An adjustable program comes in several forms, one for each level and length. In each it has other workouts, or
// the same ones with other sets, and the store keeps them side by side: a page says which form it shows.

/** The items that make a form: one for the level, one or more for the length. */
export type ProgramForm = readonly string[];

/** Under which the store has a program's workouts in a form. */
export const formKey = (programId: string, form: ProgramForm): string =>
  [programId, ...form.toSorted()].join(' ');

/** By which the cloud knows the choice of how hard a program is. */
const LEVELS = '2639992c-0732-480c-a494-140fe8a340f8';

const findLevelOption = (options: readonly AdjustmentOption[] = []) =>
  options.find(({ id }) => id === LEVELS);

/** By program: the form in which the member follows it, or which suits them. */
export const selectProgramAdjustmentIds = createMemoizedSelector(
  [(state) => state.programAdjustmentPresets, (state) => state.programAdjustments],
  (presetsByProgram, optionsByProgram): ReadonlyMap<string, ProgramForm> => {
    const forms = new Map<string, ProgramForm>();
    for (const [programId, { suggestedPresetId, adjustmentPresets }] of presetsByProgram ?? []) {
      const options = optionsByProgram?.get(programId);
      const level = findLevelOption(options)?.defaultItemId ?? [];
      const duration = adjustmentPresets.find(({ id }) => id === suggestedPresetId);
      const form = [level, duration?.adjustmentItemIds ?? []].flat();
      if (options && form.length > 0) forms.set(programId, form);
    }
    return forms;
  },
);

/** The level and the length that make a form of a program, and all others that there are. */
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

/** A program's workouts in this form, else as the member follows it; as the program tells them if that is not known. */
export const selectSlots = (
  state: AppState,
  { id, programWorkouts = [] }: Program,
  form = selectProgramAdjustmentIds(state).get(id) ?? [],
): readonly ProgramWorkout[] => state.programWorkouts?.get(formKey(id, form)) ?? programWorkouts;

/** The form to which a program's workout belongs. */
export const selectFormOf = (
  { programWorkouts: forms }: AppState,
  { programWorkoutId }: Pick<Workout, 'programWorkoutId'>,
): ProgramForm | undefined =>
  [...(forms?.values() ?? [])].flat().find(({ id }) => id === programWorkoutId)?.adjustmentItemIds;

/**
 * A workout with its sets: in a program those of the form in which it is shown or done. One of the member's own may
 * only be in their list.
 */
export const selectWorkout = (
  { workouts, userWorkouts }: AppState,
  { id = '', programWorkoutId = '' }: Partial<Pick<Workout, 'id' | 'programWorkoutId'>>,
): Workout | undefined =>
  workouts?.get(programWorkoutId) ?? workouts?.get(id) ?? userWorkouts?.find(hasId(id));
