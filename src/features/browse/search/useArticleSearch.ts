/*
 * Searches articles by text, one page at a time, and keeps the found ids and the total for each
 * text in a shared store. Each loaded page passes through `onPage` into that store. The hook then
 * reads the entry for its text and looks up the articles themselves in the app store.
 */
import { articlePages, buildArticleSearchQuery } from '#api/clients/storefront.ts';
import type { Pagination } from '#design/hooks/usePagination.ts';
import { usePagination } from '#design/hooks/usePagination.ts';
import type { Article } from '#models/catalogue/article.ts';
import { useFromStore } from '#store/appStore.ts';
import { setEntry } from '#store/changes/maps.ts';
import { createSharedStore } from '#store/sharedState.ts';
import { articlesOf } from '../articles/selectArticles.ts';

interface SearchResult {
  readonly ids: readonly string[];
  readonly total: number;
}

interface Searches {
  readonly byText: ReadonlyMap<string, SearchResult>;
}

interface ResultPage extends SearchResult {
  readonly text: string;
  readonly isFirst: boolean;
}

/**
 * The ids of the found articles by search text, so that the page with all results doesn't search
 * again.
 */
const searches = createSharedStore({ byText: new Map() } as Searches, {
  addPage({ byText }, { text, ids, total, isFirst }: ResultPage) {
    // The first page replaces the ids known for this text, and later pages are appended. With a
    // and b stored, a later page with c gives a, b, c, while a repeated first page starts over and
    // doesn't double the list.
    const before = isFirst ? [] : (byText.get(text)?.ids ?? []);
    return { byText: setEntry(byText, text, { ids: [...before, ...ids], total }) };
  },
});

const searchPages = (text: string) =>
  articlePages({
    build: (after) => buildArticleSearchQuery(text, after),
    type: 'search',
    nextType: 'searchPagination',
    onPage: (page, isFirst) => searches.actions.addPage({ ...page, text, isFirst }),
  });

interface ArticleSearch {
  readonly pages: Pagination;
  /** Undefined until the first response. */
  readonly articles: readonly Article[] | undefined;
  readonly total: number;
}

/** Searches the shop for articles. */
export function useArticleSearch(text: string): ArticleSearch {
  const pages = usePagination(searchPages, text);
  const known = useFromStore((state) => state.articles);
  const { ids, total = 0 } = searches.use(({ byText }) => byText.get(text)) ?? {};
  // An empty list of ids is still truthy, so a search without hits differs from one that has no
  // response yet.
  return { pages, articles: ids && articlesOf(known, ids), total };
}
