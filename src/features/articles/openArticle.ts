import { runTask } from '#design/hooks/runTask.ts';
import { selectFromStore } from '#store/appStore.ts';
import { loadArticleHeadlines } from './articleRequests.ts';

interface Opening {
  /** The place from which the article is opened, for analytics. */
  readonly fromWhere?: string | undefined;
  readonly fullScreenDialog?: boolean | undefined;
}

/**
 * Opens an article that may not be in the store, from a link, a notification or a "Learn More"
 * button. Does nothing if the article no longer exists.
 */
export const openArticle = (articleId: string, opening: Opening = {}): Promise<unknown> =>
  runTask(async (context) => {
    await context.load(() => loadArticleHeadlines(articleId));
    const isThere = selectFromStore((state) => state.articles?.has(articleId));
    if (isThere) context.goTo('articleDetails', { articleId, ...opening });
  });
