/*
 * Pairs a content id with the kind of content it belongs to, so that one shape covers programs,
 * workouts and articles. Both fields are optional, so a reader has to handle either one being
 * undefined.
 */
import { text } from '../kernel/codecs.ts';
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

const favoriteFields = {
  contentId: optional(text),
  type: optional(FavoriteType),
};
export interface Favorite extends Shape<typeof favoriteFields> {}
export const Favorite = record<Favorite>('Favorite', favoriteFields);
