import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { LoadPage } from '#models/api/LoadPage.ts';
import type { PagesProgress } from './startPages.ts';
import { startPages } from './startPages.ts';
import type { LoadArgument } from './useLoad.ts';

export interface Pagination extends PagesProgress {
  /** Loads the next page, or retries the one that failed. Does nothing while a page is loading. */
  readonly loadMore: () => void;
  /** Starts again with the first page. */
  readonly reload: () => void;
}

/**
 * Loads a list page by page, and starts again if an argument changes:
 * `usePagination(followerPages, userId)`. Responses that arrive after that are ignored, and so are
 * those that arrive after the page was closed or the session has ended.
 */
export function usePagination<Args extends readonly LoadArgument[]>(
  firstPage: (...args: Args) => LoadPage,
  ...args: Args
): Pagination {
  const [loadNumber, setLoadNumber] = useState(0);
  const list = JSON.stringify([loadNumber, ...args]);
  const [last, setLast] = useState<PagesProgress & { readonly list: string }>();
  const pages = useRef<ReturnType<typeof startPages>>(undefined);

  const first = useEffectEvent(() => firstPage(...args));
  useEffect(() => {
    const onProgress = (progress: PagesProgress) => setLast({ list, ...progress });
    pages.current = startPages(first(), onProgress, loadNumber > 0);
    return pages.current.cancel;
  }, [list, loadNumber]);

  return {
    ...(last?.list === list ? last : { busy: true }),
    loadMore: () => pages.current?.loadMore(),
    reload: () => setLoadNumber((previous) => previous + 1),
  };
}
