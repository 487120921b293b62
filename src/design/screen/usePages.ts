import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ScreensLoad } from '#api/request/load.ts';
import { beginLoad, loadFor } from '#api/request/load.ts';
import type { LoadPage } from '#models/api/LoadPage.ts';
import { reportNonServerError } from '#api/request/reportFailure.ts';
import type { LoadArgument } from './useLoad.ts';

interface Progress {
  readonly busy: boolean;
  /** Why the last page failed, until it is tried again. */
  readonly error?: unknown;
  /** Nothing after the last page. */
  readonly next?: LoadPage | undefined;
}

export interface Pages extends Progress {
  /** Loads the next page, or the one that failed. While one is on its way it does nothing. */
  readonly loadMore: () => void;
  /** Begins again with the first page. */
  readonly reload: () => void;
}

/**
 * Loads a list page by page, and from its start again when an argument changes:
 * `usePages(followerPages, userId)`. Pages of an earlier list, page or session change nothing.
 */
export function usePages<Args extends readonly LoadArgument[]>(
  firstPage: (...args: Args) => LoadPage,
  ...args: Args
): Pages {
  const [turn, setTurn] = useState(0);
  const list = JSON.stringify([turn, ...args]);
  const [last, setLast] = useState<Progress & { readonly list: string }>();
  const progress: Progress = last?.list === list ? last : { busy: true };
  const present = useRef<ScreensLoad>(undefined);
  const isLoading = useRef(false);

  async function load(page: LoadPage): Promise<void> {
    const mine = present.current!;
    isLoading.current = true;
    const outcome = await loadFor(mine, page).then(
      (next) => ({ next }),
      (error: unknown) => ({ next: page, error }),
    );
    if (mine.signal.aborted) return;
    if ('error' in outcome) reportNonServerError(outcome.error);
    isLoading.current = false;
    setLast({ list, busy: false, ...outcome });
  }

  const begin = useEffectEvent(() => load(firstPage(...args)));
  useEffect(() => {
    const { signal, giveUp } = beginLoad();
    present.current = { signal, isReload: turn > 0 };
    void begin();
    return giveUp;
  }, [list, turn]);

  return {
    ...progress,
    loadMore: () => {
      const { next } = progress;
      if (isLoading.current || !next) return;
      setLast({ list, busy: true, next });
      void load(next);
    },
    reload: () => setTurn((before) => before + 1),
  };
}
