import type { RefObject } from 'react';
import { useEffect, useState } from 'react';
import type { Size } from '#models/size.ts';
import { usePageVisible } from '#navigation/pageLife.ts';

/** The size of a place near the screen. */
type Nearness = Size | 'far';
type Follow = (place: Element, tell: (nearness: Nearness) => void) => () => void;

/** Tells when places come to so many screens from what the member sees, and when they leave again. */
function followWithin(screens: number): Follow {
  const followers = new Map<Element, Parameters<Follow>[1]>();
  const observers = new WeakMap<Node, IntersectionObserver>();
  const hear = (entries: readonly IntersectionObserverEntry[]) => {
    for (const { target, isIntersecting, boundingClientRect } of entries) {
      if (isIntersecting) followers.get(target)?.(boundingClientRect);
      // A tab is hidden a moment before it hears of that: what was drawn in it stays.
      else if (target.checkVisibility()) followers.get(target)?.('far');
    }
  };
  const makeObserver = (root: Element | Document) => {
    // Where a browser doesn't know `scrollMargin`, a place is near when it comes into sight.
    const margin = `${screens * 100}%`;
    const observer = new IntersectionObserver(hear, {
      root,
      rootMargin: margin,
      scrollMargin: margin,
    });
    observers.set(root, observer);
    return observer;
  };
  return (place, tell) => {
    // Seen from further outside nothing would be near: the shell cuts off what lies beyond the page.
    const root = place.closest('[data-frame]') ?? document;
    const observer = observers.get(root) ?? makeObserver(root);
    followers.set(place, tell);
    observer.observe(place);
    return () => {
      followers.delete(place);
      observer.unobserve(place);
    };
  };
}

const followSight = followWithin(0);
const followNearby = followWithin(1);
/** While a finger scrolls, the browser lets the page draw only now and then. */
const followAhead = followWithin(2);

const PATIENCE = 1_000;

/** What is near waits a little: it must not hold up what is in sight, and much of it only rushes by. */
const followInTurn: Follow = (place, tell) => {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const stops = [
    followSight(place, (nearness) => nearness !== 'far' && tell(nearness)),
    followNearby(place, (nearness) => {
      clearTimeout(timer);
      if (nearness === 'far') tell('far');
      else timer = setTimeout(tell, PATIENCE, nearness);
    }),
  ];
  return () => {
    clearTimeout(timer);
    for (const stop of stops) stop();
  };
};

/**
 * Whether a place is near the screen, and how large it is; nothing before the first drawing. On a page that
 * another one covers all stays as it was.
 */
export function useNearness(
  place: RefObject<Element | null>,
  follow = followInTurn,
): Nearness | undefined {
  const [nearness, setNearness] = useState<Nearness>();
  const isVisible = usePageVisible();
  useEffect(
    () => (isVisible ? follow(place.current!, setNearness) : undefined),
    [place, isVisible, follow],
  );
  return nearness;
}

/**
 * Whether a row of a long list is to be drawn, so that a quick finger finds it there. Before the first
 * drawing nobody knows, and `atFirst` counts.
 */
export function useIsNear(place: RefObject<Element | null>, atFirst = false): boolean {
  const nearness = useNearness(place, followAhead);
  return nearness === undefined ? atFirst : nearness !== 'far';
}
