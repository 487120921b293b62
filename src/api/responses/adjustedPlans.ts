import type { ProgramWorkout } from '#models/catalogue/program.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import { list } from '#models/kernel/collections.ts';
import { textAt } from '#models/kernel/json.ts';
import { text } from '#models/kernel/kinds.ts';
import { change } from '#models/kernel/record.ts';
import { changeEntry } from '#store/changes/maps.ts';
import { selectProgramChoices } from '#store/programAdjustments.ts';
import { changeTiles } from '#store/schedule.ts';
import { selectCurrentEnrollment } from '#store/selectors.ts';
import { param } from './parts.ts';
import { isOfProgram } from './plans.ts';
import type { AnswerReducer } from './rows.ts';

// An adjustable program offers each workout in several forms: one for each level and duration. What the member
// chooses shows in their schedule once the server has it. Reading that again only confirms it, and may fail.

/** What has been done keeps the form that it was done in. */
function inForm(tile: ContentTile, isWanted: (form: ProgramWorkout) => boolean): ContentTile {
  const { completed, programWorkoutsData: program } = tile;
  const form = completed ? undefined : program?.programWorkoutVariations?.find(isWanted);
  if (!program || !form) return tile;
  const { id: programWorkoutId, workoutId, duration, level } = form;
  const programWorkoutsData = change(program, { programWorkoutId });
  return change(tile, { workoutId, duration, level, programWorkoutsData });
}

/** The program that the member follows, in its schedule but for what they have planned by itself. */
export const adjustedProgram: AnswerReducer = (state, { request }) => {
  const { programId = '' } = selectCurrentEnrollment(state) ?? {};
  const form = list(text).read(request.body);
  const { level, duration } = selectProgramChoices(state, programId, form);
  return {
    ...changeTiles(state, (tile) =>
      isOfProgram(tile)
        ? inForm(tile, ({ adjustmentItemIds }) => String(adjustmentItemIds) === String(form))
        : tile,
    ),
    programAdjustments: changeEntry(state.programAdjustments, programId, (options) =>
      options.map((option) =>
        level && option.items.includes(level)
          ? change(option, { defaultItemId: level.id })
          : option,
      ),
    ),
    programAdjustmentPresets: changeEntry(state.programAdjustmentPresets, programId, (presets) =>
      duration ? change(presets, { suggestedPresetId: duration.id }) : presets,
    ),
  };
};

/** The one that was planned by itself. */
export const adjustedPlan: AnswerReducer = (state, { request }) =>
  changeTiles(state, (tile) =>
    tile.workoutSignupId === param(request, 'workoutSignupId')
      ? inForm(tile, ({ id }) => id === textAt(request.body, 'programWorkoutId'))
      : tile,
  );
