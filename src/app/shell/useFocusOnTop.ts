import type { RefObject } from 'react';
import { useEffect, useLayoutEffect, useRef } from 'react';
import { useDialogs } from '#design/layer/openDialog.ts';

/** Whether the keyboard and the screen reader are nowhere, or on what is now covered or closed. */
function isFocusLost(): boolean {
  const { activeElement, body } = document;
  return activeElement === body || !!activeElement?.closest('[inert], dialog:not([open])');
}

/**
 * Takes the keyboard and the screen reader along: into a page or tab that opens, and back to what was
 * tapped there when the member returns. A text field doesn't get it back, since the phone's keyboard
 * would rise.
 */
export function useFocusOnTop(place: RefObject<HTMLElement | null>, isTop: boolean): void {
  const last = useRef<HTMLElement>(null);
  const dialogs = useDialogs(); // one that has led here gives the focus back to where it was opened
  useLayoutEffect(() => {
    if (isTop) return;
    const focused = document.activeElement as HTMLElement | null;
    last.current = place.current!.contains(focused) ? focused : null;
  }, [place, isTop]);
  useEffect(() => {
    if (!isTop || !isFocusLost()) return;
    if (last.current?.matches('button, a')) last.current.focus({ preventScroll: true });
    if (isFocusLost()) place.current!.focus({ preventScroll: true }); // what was tapped may be gone
  }, [place, isTop, dialogs]);
}
