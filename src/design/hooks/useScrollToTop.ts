import type { RefObject } from 'react';
import { useLayoutEffect, useRef } from 'react';
import { scrollParentOf } from '../screen/scrollParentOf.ts';

/** Scrolls to the top when the value changes. Attach the ref to an element of the page. */
export function useScrollToTop(shown: unknown): RefObject<HTMLDivElement | null> {
  const place = useRef<HTMLDivElement>(null);
  const last = useRef(shown);
  useLayoutEffect(() => {
    if (last.current !== shown) scrollParentOf(place.current!).scrollTo({ top: 0 });
    last.current = shown;
  }, [shown]);
  return place;
}
