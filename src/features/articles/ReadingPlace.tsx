import { useLayoutEffect, useRef } from 'react';
import { scrollerAround } from '#design/screen/scrollerAround.ts';
import { onSessionEnd } from '#store/session.ts';

/** How far the member has come in each article, from 0 to 1. */
const places = new Map<string, number>();
onSessionEnd(() => places.clear());

/** Below the text stands what to read next: who has come so far begins anew. */
const FINISHED = 0.8;

export function keepReadingPlace(articleId: string, progress: number): void {
  if (progress < FINISHED) places.set(articleId, progress);
  else places.delete(articleId);
}

/** Stands below the text of an article, and brings the member back to where they stopped reading. */
export function ReadingPlace({ articleId }: { readonly articleId: string }) {
  const end = useRef<HTMLSpanElement>(null);
  useLayoutEffect(() => {
    const place = places.get(articleId);
    if (!place) return;
    const scroller = scrollerAround(end.current!);
    scroller.scrollTop = place * (scroller.scrollHeight - scroller.clientHeight);
  }, [articleId]);
  return <span ref={end} />;
}
