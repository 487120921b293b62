import { useLayoutEffect } from 'react';
import { usePageOnTop } from '#navigation/pageLife.ts';

/** For a film: on a phone that lies on its side it is as wide as the screen, not as a column. */
export function useWholeScreen(): void {
  const isOnTop = usePageOnTop();
  useLayoutEffect(() => {
    if (!isOnTop) return;
    const { documentElement: root } = document;
    root.setAttribute('data-film', '');
    return () => root.removeAttribute('data-film');
  }, [isOnTop]);
}
