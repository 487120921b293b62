import { useLayoutEffect } from 'react';
import { usePageVisible } from '#navigation/pageLife.ts';

/** For a film: on a phone that lies on its side it is as wide as the screen, not as a column. */
export function useWholeScreen(): void {
  const isVisible = usePageVisible();
  useLayoutEffect(() => {
    if (!isVisible) return;
    const { documentElement: root } = document;
    root.setAttribute('data-film', '');
    return () => root.removeAttribute('data-film');
  }, [isVisible]);
}
