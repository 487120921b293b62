import type { RefObject } from 'react';
import { useLayoutEffect, useRef } from 'react';

/**
 * Takes the keyboard and the screen reader along: into a page that opens, and back to what was tapped
 * when the page above closes. A text field doesn't get it back, since the phone's keyboard would rise.
 */
export function useFocusOnTop(page: RefObject<HTMLElement | null>, isTop: boolean): void {
  const last = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    const { activeElement } = document;
    const isInside = page.current?.contains(activeElement) ?? false;
    if (!isTop) last.current = isInside ? (activeElement as HTMLElement) : null;
    else if (!isInside)
      (last.current?.matches('button, a') ? last.current : page.current)?.focus({
        preventScroll: true,
      });
  }, [page, isTop]);
}
