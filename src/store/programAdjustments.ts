import { createMemoizedSelector } from './memoized.ts';

/** By program: its level's and its suggested preset's items, with which the member asks for it. */
export const selectProgramAdjustmentIds = createMemoizedSelector(
  [(state) => state.programAdjustmentPresets, (state) => state.programAdjustments],
  (presetsByProgram, optionsByProgram): ReadonlyMap<string, readonly string[]> => {
    const ids = new Map<string, readonly string[]>();
    for (const [programId, { suggestedPresetId, adjustmentPresets }] of presetsByProgram ?? []) {
      const preset = adjustmentPresets.find((one) => one.id === suggestedPresetId);
      const options = optionsByProgram?.get(programId) ?? [];
      const level = options.find((option) => option.title.toLowerCase() === 'level');
      if (preset)
        ids.set(programId, [...(level ? [level.defaultItemId] : []), ...preset.adjustmentItemIds]);
    }
    return ids;
  },
);
