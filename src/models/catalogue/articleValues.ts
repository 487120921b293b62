import type { Article } from './article.ts';

/**
 * Returns the number that our own services use as the id of an article. It is the end of the shop's
 * id.
 */
export const articleBlogId = ({ id }: Pick<Article, 'id'>): number =>
  Number(id.slice(id.lastIndexOf('/') + 1));

/** Converts the number of an article to the shop's id. */
export const articleIdOf = (blogId: string | number): string => `gid://shopify/Article/${blogId}`;

/**
 * Returns the categories from the tags: "category:strength_training" becomes "strength training".
 */
export const articleCategories = ({ tags = [] }: Article): readonly string[] =>
  tags
    .filter((tag) => tag.startsWith('category'))
    .map((tag) => tag.slice(tag.lastIndexOf(':') + 1).replaceAll('_', ' '));

const WORDS_PER_MINUTE = 275;

/** Returns the reading time in minutes. Only visible words count, not the markup. */
export function articleReadingMinutes({ content = '' }: Article): number {
  const page = new DOMParser().parseFromString(content, 'text/html');
  const words = page.body.textContent.split(' ');
  return Math.round(words.length / WORDS_PER_MINUTE);
}
