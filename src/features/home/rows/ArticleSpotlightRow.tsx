import { ArticleRow } from '#features/browse/articles/ArticleRow.tsx';
import { selectNewestArticles } from '#features/browse/articles/selectArticles.ts';
import { homeTexts } from '#l10n/home.ts';
import { useFromStore } from '#store/appStore.ts';

/** The latest articles, for members whose explore page doesn't show them. */
export function ArticleSpotlightRow() {
  const articles = useFromStore(selectNewestArticles).slice(0, 10);
  const group = { id: 'spotlighted_articles', title: homeTexts.articleSpotlight, articles };
  return <ArticleRow fromWhere="Home" group={group} />;
}
