/*
 * Builds the analytics event for a visit to an article from the visit's own values and what the
 * store holds at the time of the call. Numbers are sent as strings, and values that aren't known
 * stay undefined.
 */
import { articleAuthorName } from '#l10n/records/articleAuthorName.ts';
import {
  articleBlogId,
  articleCategories,
  articleReadingMinutes,
} from '#models/catalogue/articleValues.ts';
import { selectFromStore } from '#store/appStore.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

interface Visit {
  readonly fromWhere: string | undefined;
  /** Time in milliseconds since 1970. */
  readonly openedAt: number;
  /** The member's reading position, from 0 to 1. */
  readonly progress: number;
}

/** Reports to analytics how long and how far the member has read an article. */
export function logArticleViewed(
  articleId: string,
  { fromWhere, openedAt, progress }: Visit,
): void {
  const { articles, articleReactions } = selectFromStore((state) => state);
  const article = articles?.get(articleId);
  // An article that isn't in the store is not reported at all, since its title and author would be
  // missing.
  if (!article) return;
  // Reactions are keyed by the value of `articleBlogId`, not by the article's id.
  const likeCount = articleReactions?.get(articleBlogId(article))?.likeCount;
  // For example, 95,700 ms are sent as "95", a progress of 0.456 as "0.46", and 4 reading minutes
  // as "240" seconds. Zero likes are sent as "0", unlike an unknown count.
  logAnalyticsEvent('articleViewed', {
    timeSpent: String(Math.floor((Date.now() - openedAt) / 1000)),
    readthroughRate: progress.toFixed(2),
    author: article.author && articleAuthorName(article),
    fromWhere,
    recommended: 'false',
    articleTitle: article.title,
    articleCategories: article.tags && articleCategories(article).join(','),
    readingLength: String(articleReadingMinutes(article) * 60),
    numberOfLikes: likeCount === undefined ? undefined : String(likeCount),
    blogId: articleId,
  });
}
