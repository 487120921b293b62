/*
 * Lists the newest articles page by page, with a row of saved articles above them if a feature
 * flag asks for it. The pagination drives the loading, while the articles come from selectors on
 * the app store.
 */
import { usePagination } from '#design/hooks/usePagination.ts';
import { useArticlePreview } from '#features/articles/preview/articlePreview.ts';
import { browseTexts } from '#l10n/browse.ts';
import { useFromStore } from '#store/appStore.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { ArticleList } from '../articles/ArticleList.tsx';
import { recentArticlePages } from '../articles/articleLists.ts';
import { ArticleRow } from '../articles/ArticleRow.tsx';
import { selectRecentArticles, selectSavedArticles } from '../articles/selectArticles.ts';

/** The newest articles. If the "For You" tab is disabled, the saved ones are above them. */
export function ArticlesTab() {
  const pages = usePagination(recentArticlePages);
  // A preview article, if there is one, goes in front of the recent ones. Otherwise the recent
  // list is passed on as it is.
  const preview = useArticlePreview(({ article }) => article);
  const recent = useFromStore(selectRecentArticles);
  const saved = useFromStore(selectSavedArticles);
  const isForYouDisabled = useFeatureFlag('mobile_disable_for_you_tab');
  // Built in the shape that `ArticleRow` takes for any group of articles.
  const group = { id: 'saved_articles', title: browseTexts.savedArticles, articles: saved };
  return (
    <>
      {isForYouDisabled && <ArticleRow group={group} fromWhere="articlesTab" />}
      <ArticleList
        title={browseTexts.latestArticles}
        pages={pages}
        articles={preview ? [preview, ...recent] : recent}
      />
    </>
  );
}
