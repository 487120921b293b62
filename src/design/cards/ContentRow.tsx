import type { ReactElement } from 'react';
import { useLayoutEffect, useRef } from 'react';
import { scrollToPage, visiblePageIndex } from '../measure/visiblePage.ts';
import css from './ContentRow.module.css';

interface ContentRowProps {
  /** The items. Each needs a `key`. */
  readonly children: readonly ReactElement[];
  /** Called when another item has scrolled to the start of the row. */
  readonly onPageChanged?: ((index: number) => void) | undefined;
  /** Makes each item as wide as the row, and stops at each item during a swipe. */
  readonly isPager?: boolean | undefined;
  /** Index of the item that is initially at the start of the row. */
  readonly firstIndex?: number | undefined;
  /**
   * Width in pixels, for items that are smaller than cards. "100%" makes all as wide as a single
   * card.
   */
  readonly itemWidth?: number | '100%' | undefined;
  readonly testKey?: string | undefined;
}

/** A row of cards that scrolls sideways. The edge of the next card is visible. */
export function ContentRow({
  children,
  onPageChanged,
  isPager = false,
  firstIndex = 0,
  itemWidth,
  testKey,
}: ContentRowProps) {
  const row = useRef<HTMLUListElement>(null);
  const page = useRef(firstIndex);
  useLayoutEffect(() => {
    const list = row.current!;
    if (page.current > 0) scrollToPage(list, page.current);
    // Make the row focusable if its cards have no controls: Safari only scrolls focused elements by
    // keyboard.
    if (list.childElementCount > 1 && !list.querySelector('a, button, input')) list.tabIndex = 0;
  }, []);
  const follow = () => {
    const index = Math.round(visiblePageIndex(row.current!));
    if (index === page.current) return;
    page.current = index;
    onPageChanged?.(index);
  };
  return (
    <ul ref={row} data-testid={testKey} className={isPager ? css.pager : css.row} onScroll={follow}>
      {children.map((item) => (
        <li key={item.key} style={{ width: itemWidth }}>
          {item}
        </li>
      ))}
    </ul>
  );
}
