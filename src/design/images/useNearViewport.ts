import type { RefObject } from 'react';
import { useEffect, useState } from 'react';
import type { Size } from '#models/size.ts';
import { usePageVisible } from '#navigation/pageContext.ts';

/** The size of an element near the viewport. */
type Nearness = Size | 'far';
type Observe = (element: Element, onChange: (nearness: Nearness) => void) => () => void;

/**
 * Returns a function that observes when an element comes within this many screen heights of the
 * viewport, and when it leaves.
 */
function followWithin(screens: number): Observe {
  const followers = new Map<Element, Parameters<Observe>[1]>();
  const observers = new WeakMap<Node, IntersectionObserver>();
  const handleEntries = (entries: readonly IntersectionObserverEntry[]) => {
    for (const { target, isIntersecting, boundingClientRect } of entries) {
      if (isIntersecting) followers.get(target)?.(boundingClientRect);
      // A hidden tab isn't far away: elements in it stay rendered.
      else if (target.checkVisibility()) followers.get(target)?.('far');
    }
  };
  const makeObserver = (root: Element | Document) => {
    // Browsers without `scrollMargin` only report elements inside the viewport.
    const margin = `${screens * 100}%`;
    const observer = new IntersectionObserver(handleEntries, {
      root,
      rootMargin: margin,
      scrollMargin: margin,
    });
    observers.set(root, observer);
    return observer;
  };
  return (element, onChange) => {
    // Margins only work for the page's own frame, because the app shell clips everything outside
    // it.
    const root = element.closest('[data-frame]') ?? document;
    const observer = observers.get(root) ?? makeObserver(root);
    followers.set(element, onChange);
    observer.observe(element);
    return () => {
      followers.delete(element);
      observer.unobserve(element);
    };
  };
}

const followSight = followWithin(0);
const followNearby = followWithin(1);
/** Two screen heights: browsers render less often while a finger scrolls. */
const followAhead = followWithin(2);

const DELAY_MS = 1_000;

/**
 * Reports elements in the viewport immediately, and those near it after a second. They must not
 * delay the visible ones, and quick scrolling skips most of them.
 */
const followWithDelay: Observe = (element, onChange) => {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const stops = [
    followSight(element, (nearness) => nearness !== 'far' && onChange(nearness)),
    followNearby(element, (nearness) => {
      clearTimeout(timer);
      if (nearness === 'far') onChange('far');
      else timer = setTimeout(onChange, DELAY_MS, nearness);
    }),
  ];
  return () => {
    clearTimeout(timer);
    for (const stop of stops) stop();
  };
};

/**
 * Returns the size of an element if it is near the viewport, and 'far' otherwise. Undefined before
 * the first render. Doesn't change while the page is covered by another one.
 */
export function useNearViewport(
  element: RefObject<Element | null>,
  follow = followWithDelay,
): Nearness | undefined {
  const [nearness, setNearness] = useState<Nearness>();
  const isVisible = usePageVisible();
  useEffect(
    () => (isVisible ? follow(element.current!, setNearness) : undefined),
    [element, isVisible, follow],
  );
  return nearness;
}

/**
 * True if a row of a long list should be rendered, because it is near the viewport. Returns
 * `atFirst` before the first render.
 */
export function useIsNearViewport(element: RefObject<Element | null>, atFirst = false): boolean {
  const nearness = useNearViewport(element, followAhead);
  return nearness === undefined ? atFirst : nearness !== 'far';
}
