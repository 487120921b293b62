import { useState } from 'react';
import { articlePages, buildArticleSearchQuery } from '#api/clients/storefront.ts';
import type { Pages } from '#design/screen/usePages.ts';
import { usePages } from '#design/screen/usePages.ts';
import type { Article } from '#models/catalogue/article.ts';
import { useFromStore } from '#store/appStore.ts';
import { onSessionEnd } from '#store/session.ts';
import { articlesOf } from '../articles/selectArticles.ts';

interface Found {
  readonly ids: readonly string[];
  readonly total: number;
}

/** By the text that was searched for. */
let foundBefore = new Map<string, Found>();
onSessionEnd(() => (foundBefore = new Map()));

interface ArticleSearch {
  readonly pages: Pages;
  /** Nothing until the first answer. */
  readonly articles: readonly Article[] | undefined;
  readonly total: number;
}

/** The articles that the shop finds by a text. */
export function useArticleSearch(text: string): ArticleSearch {
  const [found, setFound] = useState(foundBefore.get(text));
  const known = useFromStore((state) => state.articles);
  const pages = usePages(
    (wanted) =>
      articlePages({
        build: (after) => buildArticleSearchQuery(wanted, after),
        type: 'search',
        nextType: 'searchPagination',
        onPage: ({ ids, total }, isFirst) => {
          const before = isFirst ? [] : (foundBefore.get(wanted)?.ids ?? []);
          const now = { ids: [...before, ...ids], total };
          foundBefore.set(wanted, now);
          setFound(now);
        },
      }),
    text,
  );
  return { pages, articles: found && articlesOf(known, found.ids), total: found?.total ?? 0 };
}
