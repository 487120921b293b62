import type { LoadPage } from '#models/api/LoadPage.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { articleIdOf } from '#models/catalogue/articleValues.ts';
import { isJsonObject, jsonAt, textIn } from '#models/kernel/json.ts';
import { selectFromStore } from '#store/appStore.ts';
import { endpoints } from '../endpoints.ts';
import { storefrontToken } from '../hosts.ts';
import { isSuccess, localAnswer, succeeded } from '../request/answer.ts';
import { apiRequest } from '../request/apiRequest.ts';
import { executeApiRequest } from '../request/execute.ts';
import { presentLoad } from '../request/load.ts';
import type { GraphQLRequestType } from '../responses/articles.ts';

/** Names each value as the `Article` record does. */
const ARTICLE_FIELDS = `
  id title date: publishedAt author: authorV2 { name } tags image { id url }
  excerpt link: onlineStoreUrl slug: handle
  metafields(identifiers: [{ namespace: "custom", key: "wp_post_id" }]) { key value }`;

const PAGE_FIELDS = 'pageInfo { endCursor hasNextPage }';

/** Such a text stays a text, whatever is in it. */
const quoted = (text: string): string => JSON.stringify(text);
const tagTerm = (tag: string): string => `tag:'${tag.replace(/['\\]/g, String.raw`\$&`)}'`;

interface ArticleListQuery {
  readonly included?: readonly string[];
  readonly excluded?: readonly string[];
  readonly first?: number;
  readonly after?: string | undefined;
}

/** The newest articles: with one of the included tags, and with none of the excluded ones. */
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
    (id, at) => `article${at}: article(id: ${quoted(articleIdOf(id))}) { ${ARTICLE_FIELDS} }`,
  );
  return `{\n${fields.join('\n')}\n}`;
};

/** What a list tells of an article. */
export const buildArticleByIdQuery = (id: string): string =>
  `{ article(id: ${quoted(id)}) { ${ARTICLE_FIELDS} } }`;

/** Its text alone. */
export const buildArticleContentQuery = (id: string): string =>
  `{ article(id: ${quoted(id)}) { id content: contentHtml } }`;

export const buildArticlesByHandleQuery = (handles: readonly string[]): string => `{
  search(first: ${handles.length}, query: ${quoted(handles.map((one) => `handle:${one}`).join(' OR '))}) {
    edges { node { ... on Article { ${ARTICLE_FIELDS} } } cursor }
  }
}`;

/**
 * Asks the shop, which keeps the articles. Its own errors come with status 200: here they are failures.
 * It is a question, though it is sent as a POST: the screen that asks may give it up.
 */
export async function storefrontGraphQLRequest(
  query: string,
  requestType: GraphQLRequestType,
): Promise<ApiResponse> {
  const { signal } = presentLoad() ?? {};
  const response = await executeApiRequest(
    {
      method: 'post',
      endpoint: endpoints.shopifyGraphQL,
      headers: { 'X-Shopify-Storefront-Access-Token': storefrontToken() },
      body: { query, requestType },
    },
    { retry: true, ...(signal && { signal }) },
  );
  const hasErrors = isJsonObject(response.body) && response.body['errors'] !== undefined;
  return isSuccess(response) && !hasErrors ? response : localAnswer(404, {});
}

interface ArticlePage {
  readonly ids: readonly string[];
  /** Of all pages; only a search tells it. */
  readonly total: number;
}

interface ArticleQuestions {
  readonly build: (after?: string) => string;
  readonly type: GraphQLRequestType;
  /** Of the pages after the first. */
  readonly nextType: GraphQLRequestType;
  readonly onPage?: (page: ArticlePage, isFirst: boolean) => void;
}

/** A list of articles, page by page. The articles themselves go into the store. */
export function articlePages({ build, type, nextType, onPage }: ArticleQuestions): LoadPage {
  const from =
    (after?: string): LoadPage =>
    async () => {
      const isFirst = after === undefined;
      const answer = await storefrontGraphQLRequest(build(after), isFirst ? type : nextType);
      const data = jsonAt(succeeded(answer).body, 'data');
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

/** Which articles the member has saved, in one go. */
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
