/*
 * Builds the page loaders for the recent and the saved articles. The recent ones come from the
 * shop alone, the saved ones take two requests in sequence.
 */
import {
  articlePages,
  buildArticleListQuery,
  buildArticlesByIdQuery,
  storefrontGraphQLRequest,
} from '#api/clients/storefront.ts';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { offsetPages } from '#api/request/pagination.ts';
import { assertSuccess } from '#api/request/response.ts';
import type { LoadPage } from '#models/api/LoadPage.ts';
import { jsonAt } from '#models/kernel/json.ts';

/** Loads all articles, newest first. */
export const recentArticlePages = (): LoadPage =>
  articlePages({
    // Each page continues after the cursor of the one before.
    build: (after) => buildArticleListQuery({ after }),
    type: 'recentArticles',
    nextType: 'recentArticlesPagination',
  });

/**
 * Loads the articles that the member has saved. Our server has their ids, and the shop the
 * articles.
 */
export const savedArticlePages = (userId: string): LoadPage =>
  offsetPages(async (headers) => {
    const saved = await apiRequest(endpoints.articleFavorites, { params: { userId }, headers });
    const entries = Array.isArray(saved.body) ? saved.body : [];
    // Entries without a numeric blogId are skipped, and the others become text: 42 gives "42".
    const ids = entries.flatMap((entry) => {
      const id = jsonAt(entry, 'blogId');
      return typeof id === 'number' ? [String(id)] : [];
    });
    // With no ids there is nothing to ask the shop for.
    if (ids.length > 0)
      assertSuccess(await storefrontGraphQLRequest(buildArticlesByIdQuery(ids), 'savedArticles'));
    // Paging follows our server's response, not the shop's.
    return saved;
  });
