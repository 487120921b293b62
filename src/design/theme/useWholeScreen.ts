import { useLayoutEffect } from 'react';
import { usePageOnTop } from '#navigation/pageContext.ts';

/** Lets a video page fill the whole screen in landscape orientation, instead of a column. */
export function useWholeScreen(): void {
  const isOnTop = usePageOnTop();
  useLayoutEffect(() => {
    if (!isOnTop) return;
    const { documentElement: root } = document;
    root.setAttribute('data-video', '');
    return () => root.removeAttribute('data-video');
  }, [isOnTop]);
}
