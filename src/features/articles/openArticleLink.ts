import { webAddress } from '#api/hosts.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { withProgressOrBack } from '#design/layer/showAppModal.tsx';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { classifyArticleLink } from './articleLink.ts';
import { findArticleIdByHandle } from './articleRequests.ts';

const findStoredArticleIdBySlug = (handle: string): string | undefined =>
  selectFromStore(({ articles }) => [...(articles?.values() ?? [])]).find(
    ({ slug }) => slug === handle,
  )?.id;

/** Opens another article in the app; one that the shop doesn't know is a page of the web site. */
async function openBlogArticleLink(link: string, handle: string): Promise<void> {
  const stored = findStoredArticleIdBySlug(handle);
  const found = stored
    ? { id: stored }
    : await withProgressOrBack(async () => ({ id: await findArticleIdByHandle(handle) }));
  if (!found) return; // the member went back
  if (found.id !== undefined)
    goTo('articleDetails', { articleId: found.id, fromWhere: 'articleDetailsScreen' });
  else openExternalUrl(webAddress(link), { kind: 'article' });
}

/** Follows a link in the text of an article. */
export function openArticleLink(address: string): void {
  const target = classifyArticleLink(address);
  const { link } = target;
  switch (target.type) {
    case 'blog':
      void openBlogArticleLink(link, target.handle);
      break;
    case 'instagram':
      openExternalUrl(link, { kind: 'instagram', instagramHandle: target.name });
      break;
    case 'coach':
      openExternalUrl(link, { kind: 'coachProfile' });
      break;
    case 'other':
      openExternalUrl(link, { kind: 'articleHyperlink' });
  }
}
