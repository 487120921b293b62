/*
 * Selectors that turn the ids in the store into articles, keeping the order of the ids, plus one
 * that sorts all loaded articles by date.
 */
import type { Article } from '#models/catalogue/article.ts';
import { articleIdOf } from '#models/catalogue/articleValues.ts';
import { now } from '#models/kernel/dateTime.ts';
import { createMemoizedSelector } from '#store/memoized.ts';

type Articles = ReadonlyMap<string, Article>;

/** Returns the articles with these ids. Articles that aren't loaded are left out. */
export const articlesOf = (articles: Articles | undefined, ids: Iterable<string> = []) =>
  [...ids].flatMap((id) => articles?.get(id) ?? []);

/**
 * Favorites hold a content id, which is converted to the key of the article map first.
 */
export const selectSavedArticles = createMemoizedSelector(({ articles, articleFavorites = [] }) =>
  articlesOf(
    articles,
    articleFavorites.map(({ contentId }) => articleIdOf(contentId ?? '')),
  ),
);

/** The newest articles, in the order of the shop. */
export const selectRecentArticles = createMemoizedSelector((state) =>
  articlesOf(state.articles, state.recentArticleIds),
);

export const selectSuggestedArticles = createMemoizedSelector((state) =>
  articlesOf(state.articles, state.suggestedArticleIds),
);

export const selectNewestArticles = createMemoizedSelector(({ articles }): readonly Article[] => {
  // Read once, so that all comparisons agree. Articles without a date count as published now, and
  // come before those with a past date.
  const undated = now();
  return [...(articles?.values() ?? [])].toSorted(
    (one, other) => (other.date ?? undated) - (one.date ?? undated),
  );
});
