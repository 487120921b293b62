import { useState } from 'react';
import type { YearPage } from './storyPages.ts';

/**
 * Returns the current page of a story. While the data loads, pages can be added, so the page is
 * remembered by its name. The last page opens only when `isComplete` is true.
 */
export function useStoryPlace(pages: readonly YearPage[], isComplete: boolean) {
  const [name, setName] = useState(pages[0]!.name);
  const [isOver, setOver] = useState(false);
  const index = Math.max(
    pages.findIndex((page) => page.name === name),
    0,
  );
  const show = (to: number) => {
    if (pages[to]!.isEnd && !isComplete) return setOver(true);
    setOver(false);
    setName(pages[to]!.name);
  };
  const next = pages[index + 1];
  if (isOver && next && (isComplete || !next.isEnd)) show(index + 1);
  return { index, show, timeIsOver: () => setOver(true) };
}
