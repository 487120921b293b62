import type { RefObject } from 'react';
import { useEffect, useEffectEvent } from 'react';
import { scrollParentOf } from '#design/screen/scrollParentOf.ts';

/**
 * Distance in pixels from the top of the screen to the first visible day, below the title bar and
 * the month.
 */
const TOP = 140;

/** Calls `onDay` with the first visible day of a list when the member scrolls. */
export function useVisibleDay(
  list: RefObject<HTMLElement | null>,
  onDay: (day: string) => void,
): void {
  const reportDay = useEffectEvent(() => {
    const { left, width } = list.current!.getBoundingClientRect();
    const visibleElement = document.elementFromPoint(left + width / 2, TOP);
    const day = visibleElement?.closest<HTMLElement>('[data-day]')?.dataset['day'];
    if (day !== undefined) onDay(day);
  });
  useEffect(() => {
    const scroller = scrollParentOf(list.current!);
    const follow = () => reportDay();
    scroller.addEventListener('scroll', follow, { passive: true });
    return () => scroller.removeEventListener('scroll', follow);
  }, [list]);
}
