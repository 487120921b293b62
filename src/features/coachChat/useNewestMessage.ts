import type { RefObject } from 'react';
import { useCallback, useEffect, useLayoutEffect, useState } from 'react';
import { smoothly } from '#design/motion/isStill.ts';
import { scrollerAround } from '#design/screen/scrollerAround.ts';

/** In pixels. */
const AWAY_FROM = 120;

/** Keeps the newest message of a conversation in sight, and tells whether the member has scrolled away. */
export function useNewestMessage(list: RefObject<HTMLElement | null>, newest: string | undefined) {
  const [isAway, setAway] = useState(false);
  // The page begins at its lower end.
  const show = useCallback(
    (behavior: ScrollBehavior) => scrollerAround(list.current!).scrollTo({ top: 0, behavior }),
    [list],
  );
  useLayoutEffect(() => show('instant'), [show, newest]);
  useEffect(() => {
    const page = scrollerAround(list.current!);
    const follow = () => setAway(Math.abs(page.scrollTop) > AWAY_FROM);
    page.addEventListener('scroll', follow, { passive: true });
    return () => page.removeEventListener('scroll', follow);
  }, [list]);
  // What grows below the newest message would else push it out of sight.
  useEffect(() => {
    scrollerAround(list.current!).style.overflowAnchor = isAway ? 'auto' : 'none';
  }, [list, isAway]);
  return { isAway, showNewest: () => show(smoothly()) };
}
