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
  /** The one at which it begins, if not the first. */
  readonly initialPage?: number | undefined;
  readonly testKey?: string | undefined;
}

/** Cards side by side, to be swiped through. The next one peeps in at the edge. */
export function ContentRow({
  children,
  onPageChanged,
  isPager = false,
  initialPage = 0,
  testKey,
}: ContentRowProps) {
  const row = useRef<HTMLUListElement>(null);
  const page = useRef(initialPage);
  useLayoutEffect(() => {
    const first = row.current!.children[page.current] as HTMLElement | undefined;
    if (page.current > 0 && first) row.current!.scrollLeft = first.offsetLeft;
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
        <li key={item.key}>{item}</li>
      ))}
    </ul>
  );
}
