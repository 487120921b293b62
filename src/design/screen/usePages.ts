import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { LoadPage } from '#models/api/LoadPage.ts';
import type { PagesProgress } from './startPages.ts';
import { startPages } from './startPages.ts';
import type { LoadArgument } from './useLoad.ts';

export interface Pages extends PagesProgress {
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
  const [last, setLast] = useState<PagesProgress & { readonly list: string }>();
  const present = useRef<ReturnType<typeof startPages>>(undefined);

  const first = useEffectEvent(() => firstPage(...args));
  useEffect(() => {
    const tell = (progress: PagesProgress) => setLast({ list, ...progress });
    present.current = startPages(first(), tell, turn > 0);
    return present.current.giveUp;
  }, [list, turn]);

  return {
    ...(last?.list === list ? last : { busy: true }),
    loadMore: () => present.current?.loadMore(),
    reload: () => setTurn((before) => before + 1),
  };
}
