import type { ReactElement } from 'react';
import { useLayoutEffect, useRef } from 'react';
import { pageInSight, scrollToPage } from '../measure/pageInSight.ts';
import css from './ContentRow.module.css';

interface ContentRowProps {
  /** Each with its key. */
  readonly children: readonly ReactElement[];
  /** Tells which item has come to the start of the row. */
  readonly onPageChanged?: ((index: number) => void) | undefined;
  /** Each item fills the row, and one swipe leads to the next one. */
  readonly isPager?: boolean | undefined;
  /** Which item stands at the start at first. */
  readonly firstIndex?: number | undefined;
  /** In pixels, for items that are smaller than cards; "100%" makes all as wide as a single card. */
  readonly itemWidth?: number | '100%' | undefined;
  readonly testKey?: string | undefined;
}

/** Cards side by side, to be swiped through. The next one peeps in at the edge. */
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
    // Keys move a row whose cards have nothing to tap: in Safari only if it can have the focus.
    if (list.childElementCount > 1 && !list.querySelector('a, button, input')) list.tabIndex = 0;
  }, []);
  const follow = () => {
    const index = Math.round(pageInSight(row.current!));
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
