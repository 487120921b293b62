import type { RefObject } from 'react';
import { useEffect, useEffectEvent } from 'react';
import { scrollerAround } from '#design/screen/scrollerAround.ts';

/** Below the title bar and the month. */
const TOP = 140;

/** Tells which day of a list stands at the top while the member scrolls. */
export function useDayInSight(
  list: RefObject<HTMLElement | null>,
  onDay: (day: string) => void,
): void {
  const tell = useEffectEvent(() => {
    const { left, width } = list.current!.getBoundingClientRect();
    const inSight = document.elementFromPoint(left + width / 2, TOP);
    const day = inSight?.closest<HTMLElement>('[data-day]')?.dataset['day'];
    if (day !== undefined) onDay(day);
  });
  useEffect(() => {
    const scroller = scrollerAround(list.current!);
    const follow = () => tell();
    scroller.addEventListener('scroll', follow, { passive: true });
    return () => scroller.removeEventListener('scroll', follow);
  }, [list]);
}
