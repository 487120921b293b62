import { useSyncExternalStore } from 'react';

function follow(listener: () => void): () => void {
  addEventListener('resize', listener);
  return () => removeEventListener('resize', listener);
}

let width: number | undefined;
addEventListener('resize', () => (width = undefined));

/** Whoever asks the browser itself, also makes it lay the whole page out. */
export const screenWidth = (): number => (width ??= innerWidth);

/** For what styles can't do: they ask `@container page (width <= 375px)`. */
export const useNarrowScreen = (): boolean =>
  useSyncExternalStore(follow, () => screenWidth() <= 375);

/** Even narrower. */
export const useSmallScreen = (): boolean =>
  useSyncExternalStore(follow, () => screenWidth() <= 350);
