import type { LoadPage } from '#models/api/LoadPage.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { articleIdOf } from '#models/catalogue/articleValues.ts';
import { jsonAt, textAt, textIn } from '#models/kernel/json.ts';
import { selectFromStore } from '#store/appStore.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { endpoints } from '../endpoints.ts';
import { storefrontToken } from '../hosts.ts';
import { apiRequest } from '../request/apiRequest.ts';
import { executeApiRequest } from '../request/execute.ts';
import { currentLoad } from '../request/load.ts';
import { assertSuccess, isSuccess, localResponse } from '../request/response.ts';
import type { GraphQLRequestType } from '../responses/articles.ts';

const log = namedLogger('GraphQL');

/** The fields of an article, with the names of the `Article` record. */
const ARTICLE_FIELDS = `
  id title date: publishedAt author: authorV2 { name } tags image { id url }
  excerpt link: onlineStoreUrl slug: handle
  metafields(identifiers: [{ namespace: "custom", key: "wp_post_id" }]) { key value }`;

const PAGE_FIELDS = 'pageInfo { endCursor hasNextPage }';

/** Quotes a text for a query, and escapes special characters. */
const quoted = (text: string): string => JSON.stringify(text);
const tagTerm = (tag: string): string => `tag:'${tag.replace(/['\\]/g, String.raw`\$&`)}'`;

interface ArticleListQuery {
  readonly included?: readonly string[];
  readonly excluded?: readonly string[];
  readonly first?: number;
  readonly after?: string | undefined;
}

/**
 * Returns a query for the newest articles that have one of the included tags and none of the
 * excluded ones.
 */
export function buildArticleListQuery(list: ArticleListQuery = {}): string {
  const { included = [], excluded = [], first = 50, after } = list;
  const terms = [
    'blog:All Stories',
    ...(included.length > 0 ? [`(${included.map(tagTerm).join(' OR ')})`] : []),
    ...excluded.map((tag) => `NOT ${tagTerm(tag)}`),
  ];
  const start = after === undefined ? '' : `, after: ${quoted(after)}`;
  return `{
  articles(first: ${first}, query: ${quoted(terms.join(' AND '))}, sortKey: PUBLISHED_AT, reverse: true${start}) {
    ${PAGE_FIELDS}
    edges { node { ${ARTICLE_FIELDS} } cursor }
  }
}`;
}

export const buildArticleSearchQuery = (text: string, after?: string): string => `{
  search(first: 50, query: ${quoted(text)}${after === undefined ? '' : `, after: ${quoted(after)}`}) {
    ${PAGE_FIELDS}
    totalCount
    edges { node { ... on Article { ${ARTICLE_FIELDS} } } cursor }
  }
}`;

export const buildArticlesByIdQuery = (blogIds: readonly string[]): string => {
  const fields = blogIds.map(
    (id, index) => `article${index}: article(id: ${quoted(articleIdOf(id))}) { ${ARTICLE_FIELDS} }`,
  );
  return `{\n${fields.join('\n')}\n}`;
};

/** Returns a query for an article without its content, as in lists. */
export const buildArticleByIdQuery = (id: string): string =>
  `{ article(id: ${quoted(id)}) { ${ARTICLE_FIELDS} } }`;

/** Returns a query for the content of an article. */
export const buildArticleContentQuery = (id: string): string =>
  `{ article(id: ${quoted(id)}) { id content: contentHtml } }`;

export const buildArticlesByHandleQuery = (handles: readonly string[]): string => `{
  search(first: ${handles.length}, query: ${quoted(handles.map((one) => `handle:${one}`).join(' OR '))}) {
    edges { node { ... on Article { ${ARTICLE_FIELDS} } } cursor }
  }
}`;

/**
 * Sends a query to the shop, which stores the articles. The shop reports its errors with the status
 * 200, so they are converted to failures here. Queries are sent as POST requests, but they only
 * read: they can be aborted and retried.
 */
export async function storefrontGraphQLRequest(
  query: string,
  requestType: GraphQLRequestType,
): Promise<ApiResponse> {
  const { signal } = currentLoad() ?? {};
  const response = await executeApiRequest(
    {
      method: 'post',
      endpoint: endpoints.shopifyGraphQL,
      headers: { 'X-Shopify-Storefront-Access-Token': storefrontToken() },
      body: { query, requestType },
    },
    { retry: true, ...(signal && { signal }) },
  );
  const errors = jsonAt(response.body, 'errors');
  if (errors !== undefined) log.warn(`${requestType}: ${textAt([errors].flat()[0], 'message')}`);
  return isSuccess(response) && errors === undefined ? response : localResponse(404, {});
}

interface ArticlePage {
  readonly ids: readonly string[];
  /** Number of articles on all pages. Only available for searches. */
  readonly total: number;
}

interface ArticlePagesOptions {
  readonly build: (after?: string) => string;
  readonly type: GraphQLRequestType;
  /** Type of the requests for later pages. */
  readonly nextType: GraphQLRequestType;
  readonly onPage?: (page: ArticlePage, isFirst: boolean) => void;
}

/**
 * Returns a function that loads a list of articles page by page. The articles go into the store.
 */
export function articlePages({ build, type, nextType, onPage }: ArticlePagesOptions): LoadPage {
  const from =
    (after?: string): LoadPage =>
    async () => {
      const isFirst = after === undefined;
      const response = await storefrontGraphQLRequest(build(after), isFirst ? type : nextType);
      const data = jsonAt(assertSuccess(response).body, 'data');
      const list = jsonAt(data, 'articles') ?? jsonAt(data, 'search');
      const edges = jsonAt(list, 'edges');
      const ids = (Array.isArray(edges) ? edges : [])
        .map((edge) => textIn(jsonAt(edge, 'node', 'id')))
        .filter((id) => id !== undefined);
      onPage?.({ ids, total: Number(jsonAt(list, 'totalCount') ?? 0) }, isFirst);
      const end = textIn(jsonAt(list, 'pageInfo', 'endCursor'));
      const hasNext = jsonAt(list, 'pageInfo', 'hasNextPage') === true;
      return hasNext && end !== undefined ? from(end) : undefined;
    };
  return from();
}

/** Loads the ids of up to 200 articles that the member has saved. */
export const loadArticleFavorites = (userId: string) =>
  apiRequest(endpoints.articleFavorites, { params: { userId }, headers: { 'pg-limit': '200' } });

/** Loads the newest articles and those that the member has saved. */
export async function syncArticleFavorites(userId: string): Promise<void> {
  void storefrontGraphQLRequest(buildArticleListQuery({ first: 5 }), 'articleSpotlight');
  if (!isSuccess(await loadArticleFavorites(userId))) return;
  const favorites = selectFromStore((state) => state.articleFavorites) ?? [];
  const ids = favorites.flatMap((favorite) => favorite.contentId ?? []);
  if (ids.length > 0) await storefrontGraphQLRequest(buildArticlesByIdQuery(ids), 'savedArticles');
}
