import type { RefObject } from 'react';
import { useEffect, useLayoutEffect } from 'react';
import { useDialogs } from '../layer/openDialog.ts';
import { rememberFocus, returnFocus } from './returnFocus.ts';

/**
 * Moves the focus into a page or tab that opens, and back to the tapped element when the member
 * returns.
 */
export function useFocusOnTop(page: RefObject<HTMLElement | null>, isTop: boolean): void {
  const dialogs = useDialogs(); // re-renders when a dialog closes, because that may focus a covered page
  const isCovered = !isTop || dialogs.some(({ isClosed }) => !isClosed);
  useLayoutEffect(() => {
    if (isCovered) rememberFocus(page.current!); // runs before a new dialog takes the focus
  }, [page, isCovered]);
  useEffect(() => {
    if (isTop) returnFocus(page.current!);
  }, [page, isTop, dialogs]);
}
