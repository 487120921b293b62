import { ChevronLeft, ChevronRight } from 'lucide';
import type { ReactNode } from 'react';
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { HeaderAction } from '#design/buttons/HeaderAction.tsx';
import { currentScreenTitle } from '#design/buttons/reportTap.ts';
import { Icon } from '#design/images/Icon.tsx';
import { useSize } from '#design/measure/useSize.ts';
import { scrollToPage, visiblePageIndex } from '#design/measure/visiblePage.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { scrollBehavior } from '../motion/reducedMotion.ts';
import css from './PagingChartCarousel.module.css';
import { debounceTrailing } from './parts/debounce.ts';

interface PagingChartCarouselProps {
  readonly initialPage: number;
  /** Index of the last page. The first page is 0. */
  readonly lastPageIndex: number;
  /** Returns the name of the period on a page, such as "March". */
  readonly pageLabel: (page: number) => string;
  readonly pageBuilder: (page: number) => ReactNode;
  /** Called when the page changes, and once for the initial page. */
  readonly onPageChanged?: ((page: number) => void) | undefined;
  /**
   * Called when the member stops at a page, so that its values can be loaded. Only called once for
   * each page, unless `repeatPageViewed` is set.
   */
  readonly onPageViewed?: ((page: number) => void) | undefined;
  readonly repeatPageViewed?: boolean | undefined;
  /** Called while the pages move. The position can be between two pages, such as 2.5. */
  readonly onScrollPosition?: ((position: number) => void) | undefined;
  readonly headerHeight?: number | undefined;
  readonly showHeader?: boolean | undefined;
  /** Names of the arrows for screen readers. */
  readonly previousLabel: string;
  readonly nextLabel: string;
}

interface TurnProps {
  readonly direction: 'previous' | 'next';
  readonly label: string;
  readonly onTap: (() => void) | undefined;
}

const Turn = ({ direction, label, onTap }: TurnProps) => (
  <HeaderAction label={label} onTap={onTap} testKey={`e2e:${direction}-chevron-button`}>
    <Icon of={direction === 'next' ? ChevronRight : ChevronLeft} />
  </HeaderAction>
);

/**
 * A chart for each week, month or year. The member swipes between them. It is as high as its
 * parent.
 */
export function PagingChartCarousel({
  initialPage,
  lastPageIndex,
  pageLabel,
  pageBuilder,
  onPageChanged,
  onPageViewed,
  repeatPageViewed = false,
  onScrollPosition,
  headerHeight = 64,
  showHeader = true,
  previousLabel,
  nextLabel,
}: PagingChartCarouselProps) {
  const pages = useRef<HTMLDivElement>(null);
  const [page, setPage] = useState(initialPage);
  const width = useSize(pages)?.width ?? 0;
  /** The page that an arrow scrolls to. The pages in between aren't reported. */
  const aim = useRef<number>(undefined);

  const viewed = useRef(new Set<number>());
  const view = useEffectEvent((next: number) => {
    if (viewed.current.has(next) && !repeatPageViewed) return;
    viewed.current.add(next);
    onPageViewed?.(next);
  });
  const stops = useRef<ReturnType<typeof debounceTrailing<number>>>(undefined);
  const begin = useEffectEvent(() => {
    onPageChanged?.(page);
    view(page);
  });
  useEffect(() => {
    begin();
    stops.current = debounceTrailing((next: number) => view(next));
    return () => stops.current?.cancel();
  }, []);

  const keepPlace = useEffectEvent(() => {
    scrollToPage(pages.current!, page);
  });
  useLayoutEffect(() => keepPlace(), [width]);

  const turnTo = (next: number) => {
    if (next === page || next < 0 || next > lastPageIndex) return;
    setPage(next);
    onPageChanged?.(next);
    stops.current?.put(next);
    logAnalyticsEvent('chartCarouselPageChanged', {
      screen: currentScreenTitle(),
      'chart name': pageLabel(next),
    });
  };
  const release = () => (aim.current = undefined);
  const leadTo = (next: number) => () => {
    aim.current = next;
    turnTo(next);
    scrollToPage(pages.current!, next, scrollBehavior());
  };
  const follow = () => {
    // Ignore scrolling that the browser does when the width of the page changes.
    if (width === 0 || pages.current!.clientWidth !== width) return;
    const position = visiblePageIndex(pages.current!);
    onScrollPosition?.(position);
    const nearest = Math.round(position);
    if (aim.current !== undefined && aim.current !== nearest) return;
    release();
    turnTo(nearest);
  };

  return (
    <div className={css.carousel}>
      {showHeader && (
        <div className={css.header} style={{ height: headerHeight }}>
          <Turn
            direction="previous"
            label={previousLabel}
            onTap={page > 0 ? leadTo(page - 1) : undefined}
          />
          <p
            aria-live="polite"
            className={css.label}
            data-testid={`e2e:chart-carousel-month-${page}-label`}
          >
            {pageLabel(page)}
          </p>
          <Turn
            direction="next"
            label={nextLabel}
            onTap={page < lastPageIndex ? leadTo(page + 1) : undefined}
          />
        </div>
      )}
      <div
        ref={pages}
        tabIndex={-1} // with a keyboard, the arrow buttons replace the swipe
        className={css.pages}
        onScroll={follow}
        onPointerDown={release}
        onWheel={release}
      >
        {Array.from({ length: lastPageIndex + 1 }, (_, index) => (
          <div key={index} inert={index !== page}>
            {Math.abs(index - page) <= 1 && pageBuilder(index)}
          </div>
        ))}
      </div>
    </div>
  );
}
