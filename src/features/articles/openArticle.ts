import { runTask } from '#design/screen/runTask.ts';
import { selectFromStore } from '#store/appStore.ts';
import { loadArticleHeadlines } from './articleRequests.ts';

interface Opening {
  /** For analytics. */
  readonly fromWhere?: string | undefined;
  readonly fullScreenDialog?: boolean | undefined;
}

/**
 * Opens an article that no list has shown: of a link, a notification, or behind "Learn More". One that
 * the shop no longer has doesn't open.
 */
export const openArticle = (articleId: string, opening: Opening = {}): Promise<unknown> =>
  runTask(async (here) => {
    await here.load(() => loadArticleHeadlines(articleId));
    const isThere = selectFromStore((state) => state.articles?.has(articleId));
    if (isThere) here.goTo('articleDetails', { articleId, ...opening });
  });
