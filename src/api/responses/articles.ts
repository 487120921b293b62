import type { AppState } from '#models/AppState.ts';
import { Article, ArticleDetail } from '#models/catalogue/article.ts';
import { list } from '#models/kernel/collections.ts';
import type { Json } from '#models/kernel/json.ts';
import { isJsonObject, jsonAt, textAt } from '#models/kernel/json.ts';
import { change } from '#models/kernel/record.ts';
import { setEntry } from '#store/changes/maps.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { endpoints } from '../endpoints.ts';
import { requireValue } from './parts.ts';
import { entriesOf, ifPresent, listBy } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { on, putAll } from './rows.ts';

// The shop stores the articles. It has a single GraphQL endpoint for all queries.

const log = namedLogger('shopifyReducer');

/** The purpose of a query. It is sent in the body of the request as `requestType`. */
export type GraphQLRequestType =
  | 'savedArticles'
  | 'articleSpotlight'
  | 'articleDetail'
  | 'articleHyperlink'
  | 'relatedArticles'
  | 'search'
  | 'searchPagination'
  | 'filter'
  | 'filterPagination'
  | 'suggestion'
  | 'deepLink'
  | 'recentArticles'
  | 'recentArticlesPagination';

type ArticleReducer = (state: AppState, data: Json | undefined) => Partial<AppState>;

const idOf = (article: Article): string => article.id;

const isFilled = (node: unknown): boolean => isJsonObject(node) && Object.keys(node).length > 0;

/**
 * Updates an article with the data from a list, which has no content. If the stored article has no
 * author, it stays without one.
 */
const mergeArticleSummary = (known: Article, received: Article): Article =>
  change(received, {
    date: known.date,
    content: known.content,
    author: known.author && (received.author ?? known.author),
  });

/** Stores a list of articles. For some lists, also stores the ids. */
const listed =
  (
    remember: (state: AppState, ids: readonly string[]) => Partial<AppState> = () => ({}),
  ): ArticleReducer =>
  (state, data) => {
    const edges = jsonAt(data, 'articles', 'edges');
    // The shop reports errors with a successful status.
    if (edges === undefined) return {};
    const articles = listBy((edge) => {
      const received = Article.read(jsonAt(edge, 'node'));
      const known = state.articles?.get(received.id);
      return known ? mergeArticleSummary(known, received) : received;
    }).read(edges);
    return {
      ...remember(state, articles.map(idOf)),
      articles: putAll(state.articles, articles, idOf),
    };
  };

/** Adds only articles that aren't stored yet. Other results arrive as empty objects. */
function addUnknown(state: AppState, nodes: readonly unknown[]): Partial<AppState> {
  const received = list(Article).read(nodes.filter(isFilled));
  const unknown = received.filter(({ id }) => !state.articles?.has(id));
  return { articles: putAll(state.articles, unknown, idOf) };
}

const found: ArticleReducer = (state, data) =>
  addUnknown(
    state,
    entriesOf(jsonAt(data, 'search', 'edges')).map((edge) => jsonAt(edge, 'node')),
  );

const detail: ArticleReducer = (state, data) => {
  const received = ifPresent(ArticleDetail).read(jsonAt(data, 'article'));
  if (!received) return {}; // the article doesn't exist
  const { id, content } = received;
  const article = requireValue(state.articles?.get(id), 'article with a known id');
  return { articles: setEntry(state.articles, id, change(article, { content })) };
};

const linked: ArticleReducer = (state, data) => {
  const article = ifPresent(Article).read(jsonAt(data, 'article'));
  if (!article) return {};
  const content = article.content ?? state.articles?.get(article.id)?.content;
  return { articles: setEntry(state.articles, article.id, change(article, { content })) };
};

const reducers: Readonly<Record<GraphQLRequestType, ArticleReducer>> = {
  savedArticles: (state, data) => addUnknown(state, Object.values(data ?? {})),
  articleSpotlight: listed(),
  articleDetail: detail,
  articleHyperlink: found,
  relatedArticles: found,
  search: found,
  searchPagination: found,
  filter: listed(),
  filterPagination: listed(),
  suggestion: listed((_state, ids) => ({ suggestedArticleIds: ids })),
  deepLink: linked,
  recentArticles: listed((_state, ids) => ({ recentArticleIds: new Set(ids) })),
  recentArticlesPagination: listed(({ recentArticleIds = [] }, ids) => ({
    recentArticleIds: new Set([...recentArticleIds, ...ids]),
  })),
};

const shopResponse: ResponseReducer = (state, { request, response: { body } }) => {
  const type = textAt(request.body, 'requestType') ?? '';
  if (!Object.hasOwn(reducers, type)) return {};
  try {
    const { data } = requireValue(isJsonObject(body) ? body : undefined, 'body');
    return reducers[type as GraphQLRequestType](state, data);
  } catch (error) {
    log.error(`Failed to reduce the response: ${String(error)}`);
    throw error;
  }
};

export const articleRows = [on(endpoints.shopifyGraphQL, shopResponse)];
