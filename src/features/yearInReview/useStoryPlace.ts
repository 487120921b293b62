import { useState } from 'react';
import type { YearPage } from './storyPages.ts';

/**
 * Where the member is in a story whose pages may still come. It keeps to the page, not to its number, and
 * doesn't end before all are there.
 */
export function useStoryPlace(pages: readonly YearPage[], isComplete: boolean) {
  const [name, setName] = useState(pages[0]!.name);
  const [isOver, setOver] = useState(false);
  const at = Math.max(
    pages.findIndex((page) => page.name === name),
    0,
  );
  const show = (to: number) => {
    if (pages[to]!.isEnd && !isComplete) return setOver(true);
    setOver(false);
    setName(pages[to]!.name);
  };
  const next = pages[at + 1];
  if (isOver && next && (isComplete || !next.isEnd)) show(at + 1);
  return { at, show, timeIsOver: () => setOver(true) };
}
