/*
 * Builds the choices of level and duration. Two lists of items feed the options, the presets and
 * the flat list, so an item has the same id in each. `completeAdjustment` turns a loose set of ids
 * into one id per option.
 */
import {
  AdjustmentItem,
  AdjustmentOption,
  AdjustmentPreset,
  AdjustmentPresets,
} from '#models/catalogue/adjustments.ts';
import { Level } from '#models/catalogue/traits.ts';

const item = (id: string, name: string, display: string, value: string) =>
  AdjustmentItem.make({ id, name, display, value });

const levels = (['beginner', 'intermediate', 'advanced'] as const).map((level) =>
  item(`level-${level}`, 'level', level[0]!.toUpperCase() + level.slice(1), Level.write(level)),
);
/**
 * 30 gives the id "duration-30", the display "30 min" and the value "30". The option's default and
 * the suggested preset repeat that id as text, so they must change with it.
 */
const durations = [20, 30, 45].map((minutes) =>
  item(`duration-${minutes}`, 'duration', `${minutes} min`, String(minutes)),
);

export const adjustmentItems: readonly AdjustmentItem[] = [...levels, ...durations];

/** What members can choose in any adjustable program. */
export const adjustmentOptions: readonly AdjustmentOption[] = [
  AdjustmentOption.make({
    id: '2639992c-0732-480c-a494-140fe8a340f8', // by which the app knows the level option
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

export const adjustmentPresets = AdjustmentPresets.make({
  suggestedPresetId: 'preset-duration-30',
  adjustmentPresets: durations.map(({ id, display }) =>
    AdjustmentPreset.make({ id: `preset-${id}`, display, adjustmentItemIds: [id] }),
  ),
});

/**
 * In the order of the options, because `completeAdjustment` finds the fallback by position.
 * ["duration-45"] becomes ["level-intermediate", "duration-45"]. Unknown ids are ignored, and of
 * two durations the one listed first among the items wins, whatever the order of the request.
 */
const defaults = adjustmentOptions.map(({ defaultItemId }) => defaultItemId);

/** One item of each option: the wanted ones, and the defaults for the rest. */
export const completeAdjustment = (itemIds: readonly string[]): readonly string[] =>
  adjustmentOptions.map(
    ({ items }, at) => items.find(({ id }) => itemIds.includes(id))?.id ?? defaults[at]!,
  );
