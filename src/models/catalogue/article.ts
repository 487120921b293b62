/*
 * Describes articles, their categories and the reactions of members to them. Articles and
 * reactions identify the same article differently: an `Article` has a text id from the shop, and
 * reactions carry a number. `articleBlogId` and `articleIdOf` convert between the two, so compare
 * ids only after a conversion.
 */
import { dateTime, integer, nullable, text } from '../kernel/codecs.ts';
import { list, map } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record, withKey } from '../kernel/record.ts';
import { User } from '../social/member.ts';

const articleAuthorFields = {
  name: text,
};
export interface ArticleAuthor extends Shape<typeof articleAuthorFields> {}
export const ArticleAuthor = record<ArticleAuthor>('ArticleAuthor', articleAuthorFields);

const articleImageFields = {
  id: text,
  url: optional(text),
};
export interface ArticleImage extends Shape<typeof articleImageFields> {}
export const ArticleImage = record<ArticleImage>('ArticleImage', articleImageFields);

/**
 * Only the id and the title are required. An entry of `metafields` can itself be null, so check
 * each one before reading a key from it.
 */
const articleFields = {
  id: text,
  date: optional(dateTime),
  title: text,
  excerpt: optional(text),
  author: optional(ArticleAuthor),
  content: optional(text),
  image: optional(ArticleImage),
  tags: optional(list(text)),
  metafields: optional(list(nullable(map(text, text)))),
  slug: optional(text),
  link: optional(text),
};
export interface Article extends Shape<typeof articleFields> {}
export const Article = record<Article>('Article', articleFields);

/**
 * The id is an integer read from the key `databaseId`, not a text like the id of an article.
 */
const articleCategoryFields = {
  id: withKey('databaseId', integer),
  name: text,
};
export interface ArticleCategory extends Shape<typeof articleCategoryFields> {}
export const ArticleCategory = record<ArticleCategory>('ArticleCategory', articleCategoryFields);

const articleDetailFields = {
  id: text,
  content: text,
};
export interface ArticleDetail extends Shape<typeof articleDetailFields> {}
export const ArticleDetail = record<ArticleDetail>('ArticleDetail', articleDetailFields);

/**
 * `socialProfile` is read from the key `profileTile` and may be absent, in which case only
 * `userId` tells who reacted.
 */
const articleUserReactionFields = {
  blogId: integer,
  userId: text,
  reactionType: optional(text),
  socialProfile: withKey('profileTile', optional(User)),
};
export interface ArticleUserReaction extends Shape<typeof articleUserReactionFields> {}
export const ArticleUserReaction = record<ArticleUserReaction>(
  'ArticleUserReaction',
  articleUserReactionFields,
);

const articleReactionFields = {
  id: withKey('blogId', integer),
  likeCount: optional(integer),
  reactionType: optional(text),
  userReactions: optional(list(ArticleUserReaction)),
};
export interface ArticleReaction extends Shape<typeof articleReactionFields> {}
export const ArticleReaction = record<ArticleReaction>('ArticleReaction', articleReactionFields);
