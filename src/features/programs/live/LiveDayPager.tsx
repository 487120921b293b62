/*
 * Keeps a row of swipeable day pages and the strip of days above it in step. Scrolling updates the
 * CSS variable `--position` continuously, and reports a day through `onSelect` when another page
 * is nearest. A changed `selected` scrolls the other way, to its page. The ref `target` keeps the
 * two directions from disturbing each other, and only the selected page and its direct neighbors
 * render their content.
 */
import type { ReactNode } from 'react';
import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { scrollToPage, visiblePageIndex } from '#design/measure/visiblePage.ts';
import { scrollBehavior } from '#design/motion/reducedMotion.ts';
import css from './LiveDayPager.module.css';
import { LiveDayStrip } from './LiveDayStrip.tsx';

interface LiveDayPagerProps {
  readonly days: readonly string[];
  readonly selected: string;
  readonly onSelect: (day: string) => void;
  readonly children: (day: string) => ReactNode;
}

/** A page for each day, which the member swipes or selects above the pages. */
export function LiveDayPager({ days, selected, onSelect, children }: LiveDayPagerProps) {
  const pager = useRef<HTMLDivElement>(null);
  const pages = useRef<HTMLDivElement>(null);
  const index = days.indexOf(selected);
  /** Index of the page that a tap scrolls to. The pages in between aren't selected. */
  const target = useRef<number>(undefined);

  /** Returns the index of the nearest page, and highlights its day above. */
  const followPages = () => {
    // Fractional during a swipe: 0.4 between the first two pages highlights both days, but rounds
    // to page 0.
    const position = visiblePageIndex(pages.current!);
    pager.current!.style.setProperty('--position', String(position));
    return Math.round(position);
  };
  // An effect event can read `index` without making it a dependency, so this jump happens only on
  // opening.
  const openFirst = useEffectEvent(() => {
    scrollToPage(pages.current!, index);
    followPages();
  });
  useLayoutEffect(() => openFirst(), []);
  useLayoutEffect(() => {
    // After a swipe, the nearest page is already the selected one. Scrolling to it would fight the
    // finger.
    if (target.current === undefined && followPages() === index) return;
    target.current = index;
    scrollToPage(pages.current!, index, scrollBehavior());
  }, [index]);

  const select = () => {
    const nearest = followPages();
    // A tap from page 0 to page 3 passes 1 and 2, which are ignored. On reaching 3, the target is
    // cleared.
    if (target.current !== undefined && target.current !== nearest) return;
    target.current = undefined;
    onSelect(days[nearest]!);
  };
  // Touching the pages or turning the wheel ends the scrolling of a tap, so that the nearest page
  // is selected again.
  const interrupt = () => (target.current = undefined);
  return (
    <div ref={pager} className={css.pager}>
      <LiveDayStrip days={days} selected={selected} onSelect={onSelect} />
      <div
        ref={pages}
        className={css.pages}
        onScroll={select}
        onPointerDown={interrupt}
        onWheel={interrupt}
      >
        {days.map((day, position) => (
          <div key={day} inert={day !== selected} className={css.page}>
            {Math.abs(position - index) <= 1 && children(day)}
          </div>
        ))}
      </div>
    </div>
  );
}
