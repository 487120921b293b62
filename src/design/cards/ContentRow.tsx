import type { ReactElement } from 'react';
import { useLayoutEffect, useRef } from 'react';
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
  /** In pixels, for items that are smaller than cards. */
  readonly itemWidth?: number | undefined;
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
    const items = row.current!.children as HTMLCollectionOf<HTMLElement>;
    const offsetOf = (index: number) => items[index]?.offsetLeft ?? 0;
    if (page.current > 0) row.current!.scrollLeft = offsetOf(page.current) - offsetOf(0);
  }, []);
  const follow = ({ children: items, scrollLeft }: HTMLElement) => {
    const [first, second] = items as HTMLCollectionOf<HTMLElement>;
    const pitch = first && second ? second.offsetLeft - first.offsetLeft : Infinity;
    const index = Math.round(scrollLeft / pitch);
    if (index === page.current) return;
    page.current = index;
    onPageChanged?.(index);
  };
  return (
    <ul
      ref={row}
      data-testid={testKey}
      className={isPager ? css.pager : css.row}
      onScroll={({ currentTarget }) => follow(currentTarget)}
    >
      {children.map((item) => (
        <li key={item.key} style={{ width: itemWidth }}>
          {item}
        </li>
      ))}
    </ul>
  );
}
