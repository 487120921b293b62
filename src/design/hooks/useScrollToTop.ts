import type { RefObject } from 'react';
import { useLayoutEffect, useRef } from 'react';
import { scrollParentOf } from '../screen/scrollParentOf.ts';

/** Scrolls to the top when the value changes. Attach the ref to an element of the page. */
export function useScrollToTop(value: unknown): RefObject<HTMLDivElement | null> {
  const element = useRef<HTMLDivElement>(null);
  const previous = useRef(value);
  useLayoutEffect(() => {
    if (previous.current !== value) scrollParentOf(element.current!).scrollTo({ top: 0 });
    previous.current = value;
  }, [value]);
  return element;
}
