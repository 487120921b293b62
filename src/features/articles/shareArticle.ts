import type { TaskContext } from '#design/hooks/taskContext.ts';
import { buildAppShareLink } from '#features/sharing/buildAppShareLink.ts';
import { shareContentLink } from '#features/sharing/shareContentLink.ts';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import type { Article } from '#models/catalogue/article.ts';

/** Shares an article. Without a connection, the link leads to its page on the web. */
export const shareArticle = (
  context: TaskContext,
  { id, title, link = '' }: Article,
): Promise<void> =>
  shareContentLink(context, {
    link: buildAppShareLink(['articles', id], link),
    title,
    subject: sharingTexts.readArticle(title),
    item: 'article',
    place: 'Article Details',
    engagement: 'articleShared',
    success: browseTexts.articleHasBeenShared,
    failure: commonTexts.genericErrorMessage,
  });
