import {
  AdjustmentItem,
  AdjustmentOption,
  AdjustmentPreset,
  AdjustmentPresets,
  LEVEL_OPTION,
} from '#models/catalogue/adjustments.ts';
import { Level } from '#models/catalogue/traits.ts';

const item = (id: string, name: string, display: string, value: string) =>
  AdjustmentItem.make({ id, name, display, value });

const levels = (['beginner', 'intermediate', 'advanced'] as const).map((level) =>
  item(`level-${level}`, 'level', level[0]!.toUpperCase() + level.slice(1), Level.write(level)),
);
const durations = [20, 30, 45].map((minutes) =>
  item(`duration-${minutes}`, 'duration', `${minutes} min`, String(minutes)),
);

export const adjustmentItems: readonly AdjustmentItem[] = [...levels, ...durations];

/** The options of all adjustable programs, with their default items. */
const adjustmentOptions: readonly AdjustmentOption[] = [
  AdjustmentOption.make({
    id: LEVEL_OPTION,
    title: 'Level',
    type: 'programAdjustment',
    defaultItemId: 'level-intermediate',
    items: levels,
  }),
  AdjustmentOption.make({
    id: 'durations',
    title: 'Workout Duration',
    type: 'workoutAdjustment',
    defaultItemId: 'duration-30',
    items: durations,
  }),
];

const defaults = adjustmentOptions.map(({ defaultItemId }) => defaultItemId);

/** Returns one item for each option: the chosen one, or the default. */
export const completeAdjustment = (itemIds: readonly string[]): readonly string[] =>
  adjustmentOptions.map(
    ({ items }, index) => items.find(({ id }) => itemIds.includes(id))?.id ?? defaults[index]!,
  );

/** Returns the default adjustment for a member's level. */
export const adjustmentFor = (level: Level | undefined): readonly string[] => [`level-${level}`];

/** Returns the options with the member's choice as the default. */
export const optionsFor = (itemIds: readonly string[]): readonly AdjustmentOption[] =>
  completeAdjustment(itemIds).map((defaultItemId, index) => ({
    ...adjustmentOptions[index]!,
    defaultItemId,
  }));

const presetIdOf = (itemId: string): string => `preset-${itemId}`;

/** Returns the duration presets. The member's own duration is suggested. */
export const presetsFor = (itemIds: readonly string[]): AdjustmentPresets =>
  AdjustmentPresets.make({
    suggestedPresetId: presetIdOf(completeAdjustment(itemIds)[1]!),
    adjustmentPresets: durations.map(({ id, display }) =>
      AdjustmentPreset.make({ id: presetIdOf(id), display, adjustmentItemIds: [id] }),
    ),
  });
