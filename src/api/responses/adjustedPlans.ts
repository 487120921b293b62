import type { ProgramWorkout } from '#models/catalogue/program.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import { text } from '#models/kernel/codecs.ts';
import { list } from '#models/kernel/collections.ts';
import { textAt } from '#models/kernel/json.ts';
import { change } from '#models/kernel/record.ts';
import { updateEntry } from '#store/changes/maps.ts';
import { selectProgramChoices } from '#store/programAdjustments.ts';
import { changeTiles } from '#store/schedule.ts';
import { selectCurrentEnrollment } from '#store/selectors.ts';
import { pathParam } from './parts.ts';
import { isOfProgram } from './plans.ts';
import type { ResponseReducer } from './rows.ts';

// An adjustable program has several variations of each workout: one for each level and duration.
// When the server has saved the member's choice, the schedule is updated here, without waiting for
// a reload, which may fail.

/** Changes the variation of a scheduled workout. Completed workouts stay as they are. */
function withVariation(tile: ContentTile, matches: (form: ProgramWorkout) => boolean): ContentTile {
  const { completed, programWorkoutsData: program } = tile;
  const form = completed ? undefined : program?.programWorkoutVariations?.find(matches);
  if (!program || !form) return tile;
  const { id: programWorkoutId, workoutId, duration, level } = form;
  const programWorkoutsData = change(program, { programWorkoutId });
  return change(tile, { workoutId, duration, level, programWorkoutsData });
}

/**
 * Changes the variation of all workouts of the current program, except those that were scheduled
 * separately.
 */
export const adjustedProgram: ResponseReducer = (state, { request }) => {
  const { programId = '' } = selectCurrentEnrollment(state) ?? {};
  const form = list(text).read(request.body);
  const { level, duration } = selectProgramChoices(state, programId, form);
  return {
    ...changeTiles(state, (tile) =>
      isOfProgram(tile)
        ? withVariation(tile, ({ adjustmentItemIds }) => String(adjustmentItemIds) === String(form))
        : tile,
    ),
    programAdjustments: updateEntry(state.programAdjustments, programId, (options) =>
      options.map((option) =>
        level && option.items.includes(level)
          ? change(option, { defaultItemId: level.id })
          : option,
      ),
    ),
    programAdjustmentPresets: updateEntry(state.programAdjustmentPresets, programId, (presets) =>
      duration ? change(presets, { suggestedPresetId: duration.id }) : presets,
    ),
  };
};

/** Changes the variation of a workout that was scheduled separately. */
export const adjustedPlan: ResponseReducer = (state, { request }) =>
  changeTiles(state, (tile) =>
    tile.workoutSignupId === pathParam(request, 'workoutSignupId')
      ? withVariation(tile, ({ id }) => id === textAt(request.body, 'programWorkoutId'))
      : tile,
  );
