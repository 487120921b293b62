import type { AdjustmentOption } from '#models/catalogue/adjustments.ts';
import { createMemoizedSelector } from './memoized.ts';

/** By which the cloud knows the choice of how hard a program is. */
const LEVELS = '2639992c-0732-480c-a494-140fe8a340f8';

export const findLevelOption = (options: readonly AdjustmentOption[] = []) =>
  options.find(({ id }) => id === LEVELS);

/** By program: its level's and its suggested preset's items, with which the member asks for it. */
export const selectProgramAdjustmentIds = createMemoizedSelector(
  [(state) => state.programAdjustmentPresets, (state) => state.programAdjustments],
  (presetsByProgram, optionsByProgram): ReadonlyMap<string, readonly string[]> => {
    const ids = new Map<string, readonly string[]>();
    for (const [programId, { suggestedPresetId, adjustmentPresets }] of presetsByProgram ?? []) {
      const preset = adjustmentPresets.find((one) => one.id === suggestedPresetId);
      const level = findLevelOption(optionsByProgram?.get(programId));
      if (preset)
        ids.set(programId, [...(level ? [level.defaultItemId] : []), ...preset.adjustmentItemIds]);
    }
    return ids;
  },
);
