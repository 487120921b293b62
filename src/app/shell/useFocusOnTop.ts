import type { RefObject } from 'react';
import { useEffect, useLayoutEffect, useRef } from 'react';

const focusedIn = (page: HTMLElement | null): HTMLElement | null =>
  page?.contains(document.activeElement) ? (document.activeElement as HTMLElement) : null;

/**
 * Takes the keyboard and the screen reader along: into a page that opens, and back to what was tapped
 * when the page above closes. A text field doesn't get it back, since the phone's keyboard would rise.
 */
export function useFocusOnTop(page: RefObject<HTMLElement | null>, isTop: boolean): void {
  const last = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    if (!isTop) last.current = focusedIn(page.current);
  }, [page, isTop]);
  useEffect(() => {
    if (!isTop || focusedIn(page.current)) return;
    const target = last.current?.matches('button, a') ? last.current : page.current;
    target?.focus({ preventScroll: true });
  }, [page, isTop]);
}
