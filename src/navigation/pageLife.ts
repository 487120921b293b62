import { createContext, useContext, useEffect, useLayoutEffect, useRef, useState } from 'react';

interface PageLife {
  /** Where Back finds what is open here: the page, or its tab. */
  readonly place: string;
  readonly isVisible: boolean;
  /** The page is on its way out, drawn only until its last movement ends. */
  readonly isLeft: boolean;
}

/** The place of what lies over all pages. */
export const OVER_ALL = '';

/** What surrounds a component. */
export const PageContext = createContext<PageLife>({
  place: OVER_ALL,
  isVisible: true,
  isLeft: false,
});

/** Whether no other page or tab covers this one. */
export const OnTopContext = createContext(true);

/**
 * False while another page or tab covers this one, which stays alive: for what moves or plays. It changes once the
 * member sees where they are now.
 */
export const usePageVisible = (): boolean => useContext(PageContext).isVisible;

/**
 * The same at once. The member waits while what reads it is drawn: it is for what only one page can have, such as the
 * focus and the browser's title, and for what a tap has asked for.
 */
export const usePageOnTop = (): boolean => useContext(OnTopContext);

/** Of the heading after which a screen reader calls the page. */
export const headingIdOf = (place: string): string => `${place}-heading`;

/** Of what the page asks, if others of the same heading ask something else. */
export const questionIdOf = (place: string): string => `${place}-question`;

const APP_NAME = 'Wexal';

/** Names the page for a screen reader and in the browser's history, while the member sees it. */
export function usePageTitle(title: string | undefined): void {
  const isOnTop = usePageOnTop();
  useLayoutEffect(() => {
    if (!isOnTop || !title) return;
    document.title = `${title} – ${APP_NAME}`;
    return () => {
      document.title = APP_NAME;
    };
  }, [isOnTop, title]);
}

/**
 * Runs once when the member leaves: the page is closed, or the component taken off it. It sees the
 * latest values. To be covered by another page is not to leave.
 */
export function useOnLeave(leave: () => void): void {
  const { isLeft } = useContext(PageContext);
  const latest = useRef(leave);
  const isHere = useRef(false);
  useLayoutEffect(() => {
    latest.current = leave;
  });
  useEffect(() => {
    if (isLeft) return;
    isHere.current = true;
    return () => {
      isHere.current = false;
      // React's strict mode takes every component off and puts it back at once.
      queueMicrotask(() => {
        if (!isHere.current) latest.current();
      });
    };
  }, [isLeft]);
}

/** Is aborted when the member leaves: for a task that must not go on, or lead on, without them. */
export function useVisit(): AbortSignal {
  const [visit] = useState(() => new AbortController());
  useOnLeave(() => visit.abort());
  return visit.signal;
}
