import { list } from '../kernel/collections.ts';
import { bool, text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

export const FavoriteType = wireEnum(
  'FavoriteType',
  { program: 'PROGRAM', workout: 'WORKOUT', article: 'ARTICLE', other: '' },
  { fallback: 'other' },
);
export type FavoriteType = MemberOf<typeof FavoriteType>;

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

const favoriteFields = {
  contentId: optional(text),
  type: optional(FavoriteType),
};
export interface Favorite extends Shape<typeof favoriteFields> {}
export const Favorite = record<Favorite>('Favorite', favoriteFields);

const substringFields = {
  text: text,
  link: optional(text),
};
export interface Substring extends Shape<typeof substringFields> {}
export const Substring = record<Substring>('Substring', substringFields);

const textBlockFields = {
  text: text,
  substrings: optional(list(Substring)),
};
export interface TextBlock extends Shape<typeof textBlockFields> {}
export const TextBlock = record<TextBlock>('TextBlock', textBlockFields);

const descriptionFields = {
  text: text,
  substrings: optional(list(Substring)),
  options: list(text),
  paragraphs: list(TextBlock),
};
export interface Description extends Shape<typeof descriptionFields> {}
export const Description = record<Description>('Description', descriptionFields);
