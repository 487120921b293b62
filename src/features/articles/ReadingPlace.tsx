import { useLayoutEffect, useRef } from 'react';
import { scrollParentOf } from '#design/screen/scrollParentOf.ts';
import { onSessionEnd } from '#store/session.ts';

/** The member's reading position in each article, from 0 to 1. */
const positions = new Map<string, number>();
onSessionEnd(() => positions.clear());

/** From this position on, the article counts as read, and opens at the top the next time. */
const FINISHED = 0.8;

export function keepReadingPlace(articleId: string, progress: number): void {
  if (progress < FINISHED) positions.set(articleId, progress);
  else positions.delete(articleId);
}

/**
 * Scrolls to the position at which the member stopped reading. It must be below the text of the
 * article.
 */
export function ReadingPlace({ articleId }: { readonly articleId: string }) {
  const end = useRef<HTMLSpanElement>(null);
  useLayoutEffect(() => {
    const position = positions.get(articleId);
    if (!position) return;
    const scroller = scrollParentOf(end.current!);
    scroller.scrollTop = position * (scroller.scrollHeight - scroller.clientHeight);
  }, [articleId]);
  return <span ref={end} />;
}
