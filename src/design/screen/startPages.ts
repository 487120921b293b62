import { beginLoad, loadFor } from '#api/request/load.ts';
import { reportNonServerError } from '#api/request/reportFailure.ts';
import type { LoadPage } from '#models/api/LoadPage.ts';

export interface PagesProgress {
  readonly busy: boolean;
  /** Why the last page failed, until it is tried again. */
  readonly error?: unknown;
  /** Nothing after the last page. */
  readonly next?: LoadPage | undefined;
}

/** Loads the first page of a list and tells how it goes, until it is given up. */
export function startPages(
  first: LoadPage,
  tell: (progress: PagesProgress) => void,
  isReload = false,
) {
  const { signal, isWanted, giveUp } = beginLoad();
  let next: LoadPage | undefined;

  async function load(page: LoadPage): Promise<void> {
    next = undefined;
    const outcome = await loadFor({ signal, isReload }, page).then(
      (following) => ({ next: following }),
      (error: unknown) => ({ next: page, error }),
    );
    if (!isWanted()) return;
    if ('error' in outcome && !signal.aborted) reportNonServerError(outcome.error);
    ({ next } = outcome);
    tell({ busy: false, ...outcome });
  }
  void load(first);

  return {
    giveUp,
    /** Loads the next page, or the one that failed. While one is on its way it does nothing. */
    loadMore: () => {
      if (!next) return;
      tell({ busy: true, next });
      void load(next);
    },
  };
}
