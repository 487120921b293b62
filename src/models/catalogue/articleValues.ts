import type { Article } from './article.ts';

/** The number by which our own services know an article: the end of the shop's id for it. */
export const articleBlogId = ({ id }: Pick<Article, 'id'>): number =>
  Number(id.slice(id.lastIndexOf('/') + 1));

/** The way back: the shop's id for the article of that number. */
export const articleIdOf = (blogId: string | number): string => `gid://shopify/Article/${blogId}`;

/** Tags also say other things. "category:strength_training" is the category "strength training". */
export const articleCategories = ({ tags = [] }: Article): readonly string[] =>
  tags
    .filter((tag) => tag.startsWith('category'))
    .map((tag) => tag.slice(tag.lastIndexOf(':') + 1).replaceAll('_', ' '));

const WORDS_PER_MINUTE = 275;

/** By the words that the member sees: markup has none. */
export function articleReadingMinutes({ content = '' }: Article): number {
  const page = new DOMParser().parseFromString(content, 'text/html');
  const words = page.body.textContent.split(' ');
  return Math.round(words.length / WORDS_PER_MINUTE);
}
