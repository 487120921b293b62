import { createContext, useContext, useEffect, useLayoutEffect, useRef, useState } from 'react';

interface PageState {
  /** Id of the page, or name of the tab. Back handlers are registered under it. */
  readonly place: string;
  readonly isVisible: boolean;
  /** True while a closed page is still visible because of its exit animation. */
  readonly isClosing: boolean;
}

/** The `place` of elements above all pages, such as dialogs. */
export const OVERLAY_PLACE = '';

/** Provides the state of the page to the components on it. */
export const PageContext = createContext<PageState>({
  place: OVERLAY_PLACE,
  isVisible: true,
  isClosing: false,
});

/** True if no other page or tab covers this page. */
export const OnTopContext = createContext(true);

/**
 * False while another page or tab covers this page, for example to pause animations and videos. It
 * changes after the other page has appeared.
 */
export const usePageVisible = (): boolean => useContext(PageContext).isVisible;

/**
 * Like `usePageVisible`, but changes immediately. The next page appears only after the components
 * that use it have re-rendered. Use it for things that only one page can have, such as the focus
 * and the document title, and for reactions to a tap.
 */
export const usePageOnTop = (): boolean => useContext(OnTopContext);

/** Id of the heading that names the page for screen readers. */
export const headingIdOf = (place: string): string => `${place}-heading`;

/** Id of the question that distinguishes pages with the same heading. */
export const questionIdOf = (place: string): string => `${place}-question`;

interface DocumentTitle {
  readonly text: string;
}

const APP_NAME = 'Wexal';

/** The latest title is the first one. When it is removed, the next one is shown again. */
let titles: readonly DocumentTitle[] = [{ text: APP_NAME }];

function setTitles(next: readonly DocumentTitle[]): void {
  titles = next;
  document.title = titles[0]!.text;
}

/**
 * Sets the document title while the page is on top. It appears in the browser's history, and screen
 * readers read it.
 */
export function usePageTitle(title: string | undefined): void {
  const isOnTop = usePageOnTop();
  useLayoutEffect(() => {
    if (!isOnTop || !title) return;
    const own = { text: `${title} – ${APP_NAME}` };
    setTitles([own, ...titles]);
    return () => setTitles(titles.filter((one) => one !== own));
  }, [isOnTop, title]);
}

interface OnLeaveOptions {
  /** Waits until the closed page has moved out, for things that are visible on it. */
  readonly afterAnimation?: boolean;
}

/**
 * Calls the function once when the page closes or the component is removed, with the latest props
 * and state. It isn't called when another page covers this one.
 */
export function useOnLeave(
  onLeave: () => void,
  { afterAnimation = false }: OnLeaveOptions = {},
): void {
  const isClosing = useContext(PageContext).isClosing && !afterAnimation;
  const latest = useRef(onLeave);
  const isMounted = useRef(false);
  useLayoutEffect(() => {
    latest.current = onLeave;
  });
  useEffect(() => {
    if (isClosing) return;
    isMounted.current = true;
    return () => {
      isMounted.current = false;
      // React's strict mode removes each component, and immediately adds it again.
      queueMicrotask(() => {
        if (!isMounted.current) latest.current();
      });
    };
  }, [isClosing]);
}

/**
 * Returns a signal that is aborted when the member leaves the page. For tasks that must then stop.
 */
export function useLeaveSignal(): AbortSignal {
  const [controller] = useState(() => new AbortController());
  useOnLeave(() => controller.abort());
  return controller.signal;
}
