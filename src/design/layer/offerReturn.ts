import { currentSession } from '#store/session.ts';
import type { AppModalSpec } from './AppModalSpec.ts';
import { dialogsClosed } from './openDialog.ts';
import { showAppModal } from './showAppModal.tsx';

/**
 * Asks whether unsaved content can be dropped after a notification has closed its page. If not,
 * opens the page again.
 */
export async function offerReturn(
  question: AppModalSpec<boolean>,
  reopen: () => void,
): Promise<void> {
  const session = currentSession();
  await dialogsClosed();
  if (!(await showAppModal(question)) && !session.aborted) reopen();
}
