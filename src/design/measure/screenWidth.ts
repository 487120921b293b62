import { useSyncExternalStore } from 'react';

function follow(listener: () => void): () => void {
  addEventListener('resize', listener);
  return () => removeEventListener('resize', listener);
}

let width: number | undefined;
addEventListener('resize', () => (width = undefined));

/**
 * Returns the cached width of the screen. Reading `innerWidth` would cause a layout of the page.
 */
export const screenWidth = (): number => (width ??= innerWidth);

/** True on narrow screens. In CSS, use `@container page (width <= 375px)` instead. */
export const useNarrowScreen = (): boolean =>
  useSyncExternalStore(follow, () => screenWidth() <= 375);

/** True on very narrow screens. */
export const useSmallScreen = (): boolean =>
  useSyncExternalStore(follow, () => screenWidth() <= 350);
