import type { RefObject } from 'react';
import { useEffect, useState } from 'react';
import type { Size } from '#models/size.ts';
import { usePageVisible } from '#navigation/pageLife.ts';

/** The size of a place on the screen or at most one screen away. */
type Nearness = Size | 'far';

const followers = new Map<Element, (nearness: Nearness) => void>();
let observer: IntersectionObserver | undefined;

function tell(entries: readonly IntersectionObserverEntry[]): void {
  for (const { target, isIntersecting, boundingClientRect } of entries)
    followers.get(target)?.(isIntersecting ? boundingClientRect : 'far');
}

function followPlace(element: Element, follower: (nearness: Nearness) => void): () => void {
  // Where a browser doesn't know `scrollMargin`, a place is near when it comes into sight.
  observer ??= new IntersectionObserver(tell, { rootMargin: '100%', scrollMargin: '100%' });
  followers.set(element, follower);
  observer.observe(element);
  return () => {
    followers.delete(element);
    observer!.unobserve(element);
  };
}

/**
 * Whether a place is near the screen, and how large it is; nothing before the first drawing. On a page that
 * another one covers all stays as it was.
 */
export function useNearness(place: RefObject<Element | null>): Nearness | undefined {
  const [nearness, setNearness] = useState<Nearness>();
  const isVisible = usePageVisible();
  useEffect(
    () => (isVisible ? followPlace(place.current!, setNearness) : undefined),
    [place, isVisible],
  );
  return nearness;
}

/** Whether a place is near the screen; before the first drawing nobody knows, and `atFirst` counts. */
export function useIsNear(place: RefObject<Element | null>, atFirst = false): boolean {
  const nearness = useNearness(place);
  return nearness === undefined ? atFirst : nearness !== 'far';
}
