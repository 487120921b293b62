import { useSyncExternalStore } from 'react';

function follow(listener: () => void): () => void {
  addEventListener('resize', listener);
  return () => removeEventListener('resize', listener);
}

/** For what styles can't do: they ask `@container page (width <= 375px)`. */
export const useNarrowScreen = (): boolean => useSyncExternalStore(follow, () => innerWidth <= 375);

/** Even narrower. */
export const useSmallScreen = (): boolean => useSyncExternalStore(follow, () => innerWidth <= 350);
