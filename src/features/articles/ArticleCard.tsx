/*
 * Shows an article as a tappable card with its picture, categories, title and a line of metadata.
 * The name of the surrounding list travels with the card: it decides whether a tap is logged as a
 * search result and how the details open, and is passed on to the details page. The metadata line
 * is exported separately and can include the reading time, which the card leaves out.
 */
import { Newspaper } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { RemoteImage } from '#design/images/RemoteImage.tsx';
import { browseTexts } from '#l10n/browse.ts';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { formatDate } from '#l10n/format.ts';
import type { Article } from '#models/catalogue/article.ts';
import { articleCategories, articleReadingMinutes } from '#models/catalogue/articleValues.ts';
import { goTo } from '#navigation/navigator.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import css from './ArticleCard.module.css';
import { PREVIEW_ID } from './preview/parseArticlePreview.ts';

interface ArticleMetaLineProps {
  readonly article: Article;
  readonly hasReadingTime?: boolean | undefined;
}

/** A line such as "December 25, 2026 • By Mara Velden • 4 Min Read". */
export function ArticleMetaLine({ article, hasReadingTime = false }: ArticleMetaLineProps) {
  // 0 stands for no reading time, whether it wasn't asked for or the article yields none. Such a
  // part is dropped below.
  const minutes = hasReadingTime ? articleReadingMinutes(article) : 0;
  const parts = [
    article.date !== undefined && formatDate(article.date, 'MMMM d, yyyy'),
    browseTexts.by(capitalizeWords(article.author?.name ?? '')),
    minutes > 0 && browseTexts.minRead(minutes),
  ];
  // Removes the parts that are false or empty before joining, so that no separator is left without
  // text beside it.
  return <span className={css.meta}>{parts.filter(Boolean).join(' • ')}</span>;
}

/** Name of the article search, for analytics. */
export const SEARCH = 'Explore - Search';

/**
 * The value of fromWhere also controls behavior, so a changed name must match the comparisons in
 * the tap handler.
 */
interface ArticleCardProps {
  readonly article: Article;
  /** Name of the list that contains the card, for analytics. */
  readonly fromWhere: string;
}

export function ArticleCard({ article, fromWhere }: ArticleCardProps) {
  const open = () => {
    // Logged before navigating, and just for cards in the search results.
    if (fromWhere === SEARCH)
      logAnalyticsEvent('searchResultSelected', { name_of_item_selected: 'article' });
    // A card below another article opens as a normal page. From elsewhere, the article opens as a
    // full-screen dialog.
    const isAmongRelated = fromWhere === 'articleDetailsScreen';
    goTo('articleDetails', {
      articleId: article.id,
      fromWhere,
      fullScreenDialog: !isAmongRelated,
    });
  };
  // The preview is recognized by its reserved id, and gets its own style and an additional tag.
  const isPreview = article.id === PREVIEW_ID;
  return (
    <Tappable
      feedback="scale"
      label={article.title}
      className={`${css.card} ${isPreview ? css.preview : ''}`}
      onTap={open}
    >
      <span className={css.picture}>
        <RemoteImage
          url={article.image?.url}
          placeholder={<Icon of={Newspaper} className={css.placeholder} />}
        />
        {isPreview && <TagChip text={browseTexts.preview} className={css.previewTag} />}
        <span className={css.tags}>
          {articleCategories(article).map((category) => (
            <TagChip key={category} text={capitalizeWords(category)} className={css.tag} />
          ))}
        </span>
      </span>
      <span className={css.text}>
        <span className={css.title}>{article.title}</span>
        <ArticleMetaLine article={article} />
      </span>
    </Tappable>
  );
}
