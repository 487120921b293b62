import { articlePages, buildArticleSearchQuery } from '#api/clients/storefront.ts';
import type { Pages } from '#design/screen/usePages.ts';
import { usePages } from '#design/screen/usePages.ts';
import type { Article } from '#models/catalogue/article.ts';
import { useFromStore } from '#store/appStore.ts';
import { putEntry } from '#store/changes/maps.ts';
import { sharedState } from '#store/sharedState.ts';
import { articlesOf } from '../articles/selectArticles.ts';

interface Found {
  readonly ids: readonly string[];
  readonly total: number;
}

interface Searches {
  readonly byText: ReadonlyMap<string, Found>;
}

interface FoundPage extends Found {
  readonly text: string;
  readonly isFirst: boolean;
}

/** What each text has found, so that a page with all of it needs no second search. */
const searches = sharedState<Searches, { found: typeof found }>({ byText: new Map() }, { found });
function found({ byText }: Searches, { text, ids, total, isFirst }: FoundPage): Searches {
  const before = isFirst ? [] : (byText.get(text)?.ids ?? []);
  return { byText: putEntry(byText, text, { ids: [...before, ...ids], total }) };
}

const searchPages = (text: string) =>
  articlePages({
    build: (after) => buildArticleSearchQuery(text, after),
    type: 'search',
    nextType: 'searchPagination',
    onPage: (page, isFirst) => searches.actions.found({ ...page, text, isFirst }),
  });

interface ArticleSearch {
  readonly pages: Pages;
  /** Nothing until the first answer. */
  readonly articles: readonly Article[] | undefined;
  readonly total: number;
}

/** The articles that the shop finds by a text. */
export function useArticleSearch(text: string): ArticleSearch {
  const pages = usePages(searchPages, text);
  const known = useFromStore((state) => state.articles);
  const { ids, total = 0 } = searches.use(({ byText }) => byText.get(text)) ?? {};
  return { pages, articles: ids && articlesOf(known, ids), total };
}
