/*
 * Renders articles as a paged list of cards, with a heading if there is a title and something to
 * put under it. The article with the preview id is reported under a source of its own.
 */
import type { ReactElement } from 'react';
import type { Pagination } from '#design/hooks/usePagination.ts';
import { PagedList } from '#design/screen/PagedList.tsx';
import { ArticleCard } from '#features/articles/ArticleCard.tsx';
import { PREVIEW_ID } from '#features/articles/preview/parseArticlePreview.ts';
import { NotFoundMessage } from '#features/content/NotFoundMessage.tsx';
import type { Article } from '#models/catalogue/article.ts';
import css from './ArticleList.module.css';

interface ArticleListProps {
  readonly articles: readonly Article[];
  /** Undefined if the list is complete. */
  readonly pages?: Pagination | undefined;
  readonly title?: string | undefined;
  /**
   * Leaving this out gives the not-found message, while null replaces that message with nothing.
   */
  readonly empty?: ReactElement | null;
}

/**
 * Describes a finished list: not busy, without a next page, and with nothing to load.
 */
const all: Pagination = { busy: false, loadMore: () => {}, reload: () => {} };

/** A vertical list of articles. */
export function ArticleList({
  articles,
  pages = all,
  title,
  empty = <NotFoundMessage />,
}: ArticleListProps) {
  const list = (
    <PagedList pages={pages} items={articles} empty={empty} className={css.list}>
      {(article) => (
        <ArticleCard
          key={article.id}
          article={article}
          fromWhere={article.id === PREVIEW_ID ? 'articlesTabPreview' : 'articlesTab'}
        />
      )}
    </PagedList>
  );
  // An empty list drops its title too, so no heading stands above the message.
  return title === undefined || articles.length === 0 ? (
    list
  ) : (
    <section aria-label={title} className={css.section}>
      <h2 className={css.title}>{title}</h2>
      {list}
    </section>
  );
}
