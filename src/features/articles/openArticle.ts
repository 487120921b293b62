import { isSuccess } from '#api/request/answer.ts';
import { withProgressOrBack } from '#design/layer/showAppModal.tsx';
import { goTo } from '#navigation/navigator.ts';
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
export async function openArticle(articleId: string, opening: Opening = {}): Promise<void> {
  const answer = await withProgressOrBack(() => loadArticleHeadlines(articleId));
  const isThere = selectFromStore((state) => state.articles?.has(articleId));
  if (answer && isSuccess(answer) && isThere) goTo('articleDetails', { articleId, ...opening });
}
