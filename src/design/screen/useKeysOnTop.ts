import { useEffect, useEffectEvent } from 'react';
import { usePageOnTop } from '#navigation/pageLife.ts';

/** Listens to all keys while the page is on top, wherever the focus is. */
export function useKeysOnTop(onKey: (event: KeyboardEvent) => void): void {
  const listen = useEffectEvent(onKey);
  const isOnTop = usePageOnTop();
  useEffect(() => {
    if (!isOnTop) return;
    const work = new AbortController();
    addEventListener('keydown', listen, work);
    return () => work.abort();
  }, [isOnTop]);
}
