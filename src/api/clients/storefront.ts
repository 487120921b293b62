import type { ApiResponse } from '#models/api/messages.ts';
import { isJsonObject } from '#models/kernel/json.ts';
import { selectFromStore } from '#store/appStore.ts';
import { endpoints } from '../endpoints.ts';
import { storefrontToken } from '../hosts.ts';
import { isSuccess, localAnswer } from '../request/answer.ts';
import { apiPost, apiRequest } from '../request/apiRequest.ts';
import type { GraphQLRequestType } from '../responses/articles.ts';

/** Names each value as the `Article` record does. */
const ARTICLE_FIELDS = `
  id title date: publishedAt author: authorV2 { name } tags image { id url }
  excerpt link: onlineStoreUrl slug: handle
  metafields(identifiers: [{ namespace: "custom", key: "wp_post_id" }]) { key value }`;

const buildArticleListQuery = (first: number): string => `{
  articles(first: ${first}, query: "blog:All Stories", sortKey: PUBLISHED_AT, reverse: true) {
    pageInfo { endCursor hasNextPage }
    edges { node { ${ARTICLE_FIELDS} } cursor }
  }
}`;

const buildArticlesByIdQuery = (blogIds: readonly string[]): string => {
  const fields = blogIds.map(
    (id, at) => `article${at}: article(id: "gid://shopify/Article/${id}") { ${ARTICLE_FIELDS} }`,
  );
  return `{\n${fields.join('\n')}\n}`;
};

/** Asks the shop, which keeps the articles. Its own errors come with status 200: here they are failures. */
export async function storefrontGraphQLRequest(
  query: string,
  requestType: GraphQLRequestType,
): Promise<ApiResponse> {
  const response = await apiPost(endpoints.shopifyGraphQL, {
    headers: { 'X-Shopify-Storefront-Access-Token': storefrontToken() },
    body: { query, requestType },
  });
  const hasErrors = isJsonObject(response.body) && response.body['errors'] !== undefined;
  return isSuccess(response) && !hasErrors ? response : localAnswer(404, {});
}

/** Loads the newest articles and those that the member has saved. */
export async function syncArticleFavorites(userId: string): Promise<void> {
  void storefrontGraphQLRequest(buildArticleListQuery(5), 'articleSpotlight');
  const headers = { 'pg-limit': '200' };
  const answer = await apiRequest(endpoints.articleFavorites, { params: { userId }, headers });
  if (!isSuccess(answer)) return;
  const favorites = selectFromStore((state) => state.articleFavorites) ?? [];
  const ids = favorites.flatMap((favorite) => favorite.contentId ?? []);
  if (ids.length > 0) await storefrontGraphQLRequest(buildArticlesByIdQuery(ids), 'savedArticles');
}
