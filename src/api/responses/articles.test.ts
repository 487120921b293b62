/*
 * Checks how the answers of the shop's single GraphQL endpoint change the stored articles. The
 * tests chain calls of `ask`: the state that one call returns is the starting point of the next.
 * The last test uses the endpoint of the saved articles instead.
 */
import { expect, test } from 'vitest';
import { Article } from '#models/catalogue/article.ts';
import type { Json } from '#models/kernel/json.ts';
import { newAppState } from '#store/newAppState.ts';
import { readLog } from '#telemetry/logger.ts';
import { endpoints } from '../endpoints.ts';
import { applyResponse } from './testing.ts';

/**
 * The reducer is chosen by `requestType` in the body of the request, not by the response. Passing
 * `undefined` as the state makes the default apply, so the query starts from a new state.
 */
const ask = (state = newAppState(), requestType: string, data: Json) =>
  applyResponse(
    state,
    endpoints.shopifyGraphQL,
    { data },
    { method: 'post', body: { requestType } },
  );
const listing = (...articles: readonly Article[]) => ({
  articles: { edges: articles.map((one) => ({ node: Article.write(one) })) },
});
const article = (id: string, title = id) => Article.make({ id, title });

// Only the detail brings the content `Text`. A later list and a later link both change the title
// from `Old` to `New` without sending content, so both must end with the same article.
test('lists and links update an article, but keep its content', () => {
  const listed = ask(undefined, 'filter', listing(article('a', 'Old')));
  const read = ask(listed, 'articleDetail', { article: { id: 'a', content: 'Text' } });
  const { articles } = ask(read, 'filter', listing(article('a', 'New')));
  const renewed = Article.make({ id: 'a', title: 'New', content: 'Text' });
  expect(articles?.get('a')).toEqual(renewed);
  const linked = ask(read, 'deepLink', { article: Article.write(article('a', 'New')) });
  expect(linked.articles?.get('a')).toEqual(renewed);
});

// Both pages contain `b`. The ids are joined in a set, which keeps the first position of each.
test('the pages of recent articles contain each article once', () => {
  const first = ask(undefined, 'recentArticles', listing(article('a'), article('b')));
  const more = ask(first, 'recentArticlesPagination', listing(article('b'), article('c')));
  expect([...(more.recentArticleIds ?? [])]).toEqual(['a', 'b', 'c']);
});

// With `null` as data there are no edges to read, which must not be taken for an empty list.
test('a failed query keeps the recent articles', () => {
  const known = ask(undefined, 'recentArticles', listing(article('a')));
  expect(ask(known, 'recentArticles', null)).toEqual(known);
});

// The empty node is skipped before it is read as an article. The stored `a` keeps its title
// `Known` although the search returns `Found`, and `b` is added with its id as the title.
test('a search adds only new articles, and ignores other results', () => {
  const known = ask(undefined, 'filter', listing(article('a', 'Known')));
  const nodes = [{}, Article.write(article('a', 'Found')), Article.write(article('b'))];
  const { articles } = ask(known, 'search', { search: { edges: nodes.map((node) => ({ node })) } });
  expect(Array.from(articles?.values() ?? [], (one) => one.title)).toEqual(['Known', 'b']);
});

test('the content of an unknown article is logged and dropped', () => {
  const lines: string[] = [];
  const stop = readLog(({ message }) => lines.push(message));
  const detail = { article: { id: 'a', content: '' } };
  // Content can only be added to a stored article, and this state has none. The error is logged
  // and then thrown again, so the test expects both.
  expect(() => ask(undefined, 'articleDetail', detail)).toThrow(TypeError);
  stop();
  expect(lines).toEqual([expect.stringContaining('Failed to reduce the response')]);
});

test('the ids of saved articles can be numbers or strings', () => {
  const page = [{ blogId: 7 }, {}, { blogId: '8' }];
  const { articleFavorites } = applyResponse(newAppState(), endpoints.articleFavorites, page);
  expect(articleFavorites?.map(({ contentId }) => contentId)).toEqual(['7', '8']);
});
