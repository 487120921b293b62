import {
  buildArticleByIdQuery,
  buildArticleContentQuery,
  buildArticlesByHandleQuery,
  storefrontGraphQLRequest,
} from '#api/clients/storefront.ts';
import { endpoints } from '#api/endpoints.ts';
import { apiDelete, apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccess, isSuccess } from '#api/request/response.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { jsonAt, textIn } from '#models/kernel/json.ts';
import { selectFromStore } from '#store/appStore.ts';

/** Loads the data of an article that lists show: title, author and image. */
export const loadArticleHeadlines = (articleId: string) =>
  storefrontGraphQLRequest(buildArticleByIdQuery(articleId), 'deepLink');

/** Loads a whole article, even if it isn't in the store yet, as after a reload. */
export async function loadArticle(articleId: string): Promise<ApiResponse> {
  const isKnown = selectFromStore((state) => state.articles?.has(articleId));
  if (!isKnown) assertSuccess(await loadArticleHeadlines(articleId));
  return storefrontGraphQLRequest(buildArticleContentQuery(articleId), 'articleDetail');
}

/** Loads the number of likes, the people who like the article, and the member's own reaction. */
export const loadArticleReactions = (userId: string, blogId: string) =>
  Promise.all([
    apiRequest(endpoints.articleReactionMetrics, { params: { blogId } }),
    apiRequest(endpoints.articleUserReactions, { params: { userId, blogId } }),
  ]);

export function saveArticleLike(userId: string, blogId: string, isLiked: boolean) {
  const params = { userId, blogId };
  return isLiked
    ? apiPost(endpoints.articleUserReactions, { params, body: { reactionType: 'Like' } })
    : apiDelete(endpoints.articleUserReactions, { params });
}

/** Loads several articles. `handles` are separated by spaces. */
export async function loadArticlesByHandle(handles: string): Promise<ApiResponse | undefined> {
  if (handles === '') return undefined;
  return storefrontGraphQLRequest(
    buildArticlesByHandleQuery(handles.split(' ')),
    'relatedArticles',
  );
}

export async function findArticleIdByHandle(handle: string): Promise<string | undefined> {
  const query = buildArticlesByHandleQuery([handle]);
  const response = await storefrontGraphQLRequest(query, 'articleHyperlink');
  if (!isSuccess(response)) return undefined;
  const edges = jsonAt(response.body, 'data', 'search', 'edges');
  return Array.isArray(edges) ? textIn(jsonAt(edges[0], 'node', 'id')) : undefined;
}
