/*
 * Checks the values derived from an article's id, tags and HTML content.
 */
import { expect, test } from 'vitest';
import { Article } from './article.ts';
import { articleBlogId, articleCategories, articleReadingMinutes } from './articleValues.ts';

const articleWith = (known: Partial<Article>) =>
  Article.make({ id: 'gid://shopify/Article/5581', title: '', ...known });

test('articleBlogId and articleCategories read the id and the tags of an article', () => {
  // "subcategory:legs" is dropped because a tag has to start with "category", not just contain it.
  const article = articleWith({
    tags: ['subcategory:legs', 'category:strength_training', 'category:Recovery'],
  });
  expect(articleBlogId(article)).toBe(5581);
  expect(articleCategories(article)).toEqual(['strength training', 'Recovery']);
});

// The cases surround the rounding limit: 137 words give 0.498 minutes and round to 0, while 138
// give 0.502 and round to 1. `&#32;` is a space only once the HTML is parsed.
test.each([
  [undefined, 0],
  ['<p><img alt="many words that nobody reads"></p>', 0],
  [`<p>${'word '.repeat(136)}word</p>`, 0],
  [`<p>${'word '.repeat(137)}word</p>`, 1],
  [`<p>${'word&#32;'.repeat(137)}word</p>`, 1],
])('articleReadingMinutes counts the visible words, 275 a minute', (content, minutes) => {
  expect(articleReadingMinutes(articleWith({ content }))).toBe(minutes);
});
