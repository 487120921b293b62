import type { Here } from '#design/screen/here.ts';
import { buildAppShareLink } from '#features/sharing/buildAppShareLink.ts';
import { shareContentLink } from '#features/sharing/shareContentLink.ts';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import type { Article } from '#models/catalogue/article.ts';

/** Shares an article. Without a connection, the link leads to its page on the web. */
export const shareArticle = (here: Here, { id, title, link = '' }: Article): Promise<void> =>
  shareContentLink(here, {
    link: buildAppShareLink(['articles', id], link),
    title,
    subject: `Read ${title}`,
    item: 'article',
    place: 'Article Details',
    engagement: 'articleShared',
    success: browseTexts.articleHasBeenShared,
    failure: commonTexts.genericErrorMessage,
  });
