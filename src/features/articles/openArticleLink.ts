import { websiteUrl } from '#api/hosts.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { runTask } from '#design/hooks/runTask.ts';
import { selectFromStore } from '#store/appStore.ts';
import { classifyArticleLink } from './articleLink.ts';
import { findArticleIdByHandle } from './articleRequests.ts';

const findStoredArticleIdBySlug = (handle: string): string | undefined =>
  selectFromStore(({ articles }) => [...(articles?.values() ?? [])]).find(
    ({ slug }) => slug === handle,
  )?.id;

/**
 * Opens another article in the app, or the page on our website if the shop doesn't have the
 * article.
 */
const openBlogArticleLink = (link: string, handle: string) =>
  runTask(async (context) => {
    const articleId =
      findStoredArticleIdBySlug(handle) ??
      (await context.load(() => findArticleIdByHandle(handle)));
    if (articleId !== undefined)
      context.goTo('articleDetails', { articleId, fromWhere: 'articleDetailsScreen' });
    else context.go(() => openExternalUrl(websiteUrl(link), { kind: 'article' }));
  });

/** Opens a link in the text of an article. */
export function openArticleLink(url: string): void {
  const target = classifyArticleLink(url);
  const { link } = target;
  switch (target.type) {
    case 'blog':
      void openBlogArticleLink(link, target.handle);
      break;
    case 'instagram':
      openExternalUrl(link, {
        kind: 'instagram',
        instagramHandle: target.name,
        fallback: `https://www.instagram.com/${target.name}/`, // the link may have no protocol
      });
      break;
    case 'coach':
      openExternalUrl(link, { kind: 'coachProfile' });
      break;
    case 'other':
      openExternalUrl(link, { kind: 'articleHyperlink' });
  }
}
