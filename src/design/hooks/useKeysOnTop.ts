import { useEffect, useEffectEvent } from 'react';
import { usePageOnTop } from '#navigation/pageContext.ts';
import { isDialogOpen } from '../layer/openDialog.ts';

/** Listens to all keys while no other page or dialog covers the page, wherever the focus is. */
export function useKeysOnTop(onKey: (event: KeyboardEvent) => void): void {
  const handleKey = useEffectEvent((event: KeyboardEvent) => {
    if (!isDialogOpen()) onKey(event);
  });
  const isOnTop = usePageOnTop();
  useEffect(() => {
    if (!isOnTop) return;
    const controller = new AbortController();
    addEventListener('keydown', handleKey, controller);
    return () => controller.abort();
  }, [isOnTop]);
}
