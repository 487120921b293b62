import type { RefObject } from 'react';
import { useEffect, useLayoutEffect } from 'react';
import { useDialogs } from '../layer/openDialog.ts';
import { rememberFocus, returnFocus } from './returnFocus.ts';

/**
 * Takes the keyboard and the screen reader along: into a page or tab that opens, and back to what was
 * tapped there when the member returns.
 */
export function useFocusOnTop(page: RefObject<HTMLElement | null>, isTop: boolean): void {
  const dialogs = useDialogs(); // one that has led here gives the focus back to where it was opened
  const isCovered = !isTop || dialogs.some(({ isClosed }) => !isClosed);
  useLayoutEffect(() => {
    if (isCovered) rememberFocus(page.current!); // a dialog takes it after that: they come last in the app
  }, [page, isCovered]);
  useEffect(() => {
    if (isTop) returnFocus(page.current!);
  }, [page, isTop, dialogs]);
}
