/*
 * Describes the settings with which a workout or program can be adjusted. An option nests the
 * items to choose from, while a preset names a combination of items by their ids alone. Presets
 * therefore have to be read together with the options that hold those items.
 */
import { text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

export const AdjustmentType = wireEnum('AdjustmentType', {
  workoutAdjustment: 'WorkoutAdjustment',
  programAdjustment: 'ProgramAdjustment',
});
export type AdjustmentType = MemberOf<typeof AdjustmentType>;

/** The id of the option for the level of a program. */
export const LEVEL_OPTION = '2639992c-0732-480c-a494-140fe8a340f8';

/**
 * `value` is text for every item, so a numeric setting has to be converted by the code that uses
 * it.
 */
const adjustmentItemFields = {
  id: text,
  display: text,
  name: text,
  value: text,
};
export interface AdjustmentItem extends Shape<typeof adjustmentItemFields> {}
export const AdjustmentItem = record<AdjustmentItem>('AdjustmentItem', adjustmentItemFields);

/**
 * The default is given as an id, so its item has to be looked up in `items`.
 */
const adjustmentOptionFields = {
  id: text,
  title: text,
  type: AdjustmentType,
  defaultItemId: text,
  items: list(AdjustmentItem),
};
export interface AdjustmentOption extends Shape<typeof adjustmentOptionFields> {}
export const AdjustmentOption = record<AdjustmentOption>(
  'AdjustmentOption',
  adjustmentOptionFields,
);

const adjustmentPresetFields = {
  id: text,
  display: text,
  description: optional(text),
  adjustmentItemIds: list(text),
};
export interface AdjustmentPreset extends Shape<typeof adjustmentPresetFields> {}
export const AdjustmentPreset = record<AdjustmentPreset>(
  'AdjustmentPreset',
  adjustmentPresetFields,
);

/**
 * The suggestion is an id too, and may be absent, so code that preselects a preset needs a case
 * for none.
 */
const adjustmentPresetsFields = {
  suggestedPresetId: optional(text),
  adjustmentPresets: list(AdjustmentPreset),
};
export interface AdjustmentPresets extends Shape<typeof adjustmentPresetsFields> {}
export const AdjustmentPresets = record<AdjustmentPresets>(
  'AdjustmentPresets',
  adjustmentPresetsFields,
);
