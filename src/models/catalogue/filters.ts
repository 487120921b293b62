/*
 * Declares a tree of two levels, in which an option holds a list of items and both levels need an
 * id. `FilterItem` has to stay above `filterOptionFields`, which uses it as a value while the
 * module loads.
 */
import { bool, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';

const filterItemFields = {
  id: text,
  name: optional(text),
  assetId: optional(text),
  optionName: optional(text),
  description: optional(text),
  iconAssetId: optional(text),
  isNew: optional(bool),
};
export interface FilterItem extends Shape<typeof filterItemFields> {}
export const FilterItem = record<FilterItem>('FilterItem', filterItemFields);

const filterOptionFields = {
  id: text,
  name: optional(text),
  items: list(FilterItem),
  isNew: optional(bool),
};
export interface FilterOption extends Shape<typeof filterOptionFields> {}
export const FilterOption = record<FilterOption>('FilterOption', filterOptionFields);
