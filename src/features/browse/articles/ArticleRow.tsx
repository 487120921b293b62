/*
 * Shows the first few articles of a group side by side, and renders nothing for an empty group.
 * What follows the cards depends on the group: the spotlight links to the articles tab, others get
 * a tile that opens the full list if articles are left over.
 */
import { ChevronRight } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { SeeMoreTile } from '#design/cards/SeeMoreTile.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { Section } from '#design/screen/Section.tsx';
import { ArticleCard } from '#features/articles/ArticleCard.tsx';
import { browseTexts } from '#l10n/browse.ts';
import type { TileGroup } from '#models/catalogue/tile.ts';
import { goTo } from '#navigation/navigator.ts';
import { openExplore } from '../openExplore.ts';
import css from './ArticleRow.module.css';

const MAX_SHOWN = 8;

interface ArticleRowProps {
  /**
   * Only these three fields are required, so a row can also be built from a plain list of
   * articles.
   */
  readonly group: Pick<TileGroup, 'id' | 'title' | 'articles'> & Partial<TileGroup>;
  /** Name of the page that contains the row, for analytics. */
  readonly fromWhere: string;
}

const SeeAll = () => (
  <Tappable className={css.seeAll} onTap={() => openExplore('articles')}>
    {browseTexts.seeAllArticles}
    <Icon of={ChevronRight} size={16} />
  </Tappable>
);

/** A horizontal row of articles. Saved and found articles also have a page with the full list. */
export function ArticleRow({ group, fromWhere }: ArticleRowProps) {
  // Without a total, the loaded articles count as the whole group.
  const { id, title, articles = [], total = articles.length } = group;
  if (articles.length === 0) return undefined;
  const isSpotlight = id === 'spotlighted_articles';
  const shown = articles.slice(0, MAX_SHOWN);
  // Counts from the total, not from what is loaded: with 12 articles loaded of 20, 8 are shown and
  // the tile says 12. With 3 of 3 it is 0, and there is no tile.
  const hidden = isSpotlight ? 0 : total - shown.length;
  const cards = shown.map((article) => (
    <ArticleCard key={article.id} article={article} fromWhere={fromWhere} />
  ));
  const openAll = () => goTo('articlesOverflow', { tileGroupId: id });
  return (
    <Section title={title}>
      <ContentRow testKey={`e2e:article-card-${id.replaceAll('_', '-').toLowerCase()}-slider`}>
        {hidden > 0
          ? [...cards, <SeeMoreTile key="more" about={title} count={hidden} onTap={openAll} />]
          : cards}
      </ContentRow>
      {isSpotlight && <SeeAll />}
    </Section>
  );
}
