/*
 * Shows either the saved or the searched articles, depending on the `tileGroupId` of the route.
 * Each list is a component of its own, so that only the hooks of the chosen one run and load data.
 * Both end in the same `ArticleList`.
 */
import { usePagination } from '#design/hooks/usePagination.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { browseTexts } from '#l10n/browse.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { ArticleList } from './articles/ArticleList.tsx';
import { savedArticlePages } from './articles/articleLists.ts';
import { selectSavedArticles } from './articles/selectArticles.ts';
import { useArticleSearch } from './search/useArticleSearch.ts';

/**
 * The pagination is given the member's id, whereas the articles themselves are read from the
 * store.
 */
function SavedArticles() {
  const pages = usePagination(savedArticlePages, useMemberId());
  const articles = useFromStore(selectSavedArticles);
  return <ArticleList pages={pages} articles={articles} />;
}

/**
 * Searches again with the text that the store holds, so the route doesn't have to carry it. Until
 * there are articles, the list gets an empty array.
 */
function SearchedArticles() {
  const text = useFromStore((state) => state.exploreSearchText) ?? '';
  const { pages, articles = [] } = useArticleSearch(text);
  return <ArticleList title={browseTexts.searchedArticles} pages={pages} articles={articles} />;
}

/** All articles of a row that shows only the first ones. */
export const ArticlesOverflowScreen = ({ tileGroupId }: PageProps<'articlesOverflow'>) => (
  <PageScaffold title={browseTexts.articles}>
    {tileGroupId === 'saved_articles' ? <SavedArticles /> : <SearchedArticles />}
  </PageScaffold>
);
