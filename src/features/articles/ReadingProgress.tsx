import { useEffect, useEffectEvent, useRef } from 'react';
import { scrollParentOf } from '#design/screen/scrollParentOf.ts';
import { browseTexts } from '#l10n/browse.ts';
import css from './ReadingProgress.module.css';

interface ReadingProgressProps {
  /** True if the title bar is hidden. The line moves to its place. */
  readonly isBarAway: boolean;
  /** Called with the progress from 0 to 1, and with true while the member scrolls down. */
  readonly onRead: (progress: number, isReadingOn: boolean) => void;
}

/**
 * Returns the part of the page that has been read, from 0 to 1. It is 0 if the page doesn't scroll.
 */
const progressOf = ({ scrollTop, scrollHeight, clientHeight }: Element): number => {
  const range = scrollHeight - clientHeight;
  return range > 0 ? Math.min(Math.max(scrollTop / range, 0), 1) : 0;
};

/** A line below the title bar that grows as the member reads. */
export function ReadingProgress({ isBarAway, onRead }: ReadingProgressProps) {
  const line = useRef<HTMLProgressElement>(null);
  const reportProgress = useEffectEvent(onRead);
  useEffect(() => {
    const scroller = scrollParentOf(line.current!);
    let last = scroller.scrollTop;
    // Updated without React, because re-rendering a long article many times a second would be too
    // slow.
    const follow = () => {
      const progress = progressOf(scroller);
      const percent = Math.round(progress * 100);
      line.current!.value = progress;
      line.current!.ariaValueText = browseTexts.articleReadingProgressLabel(percent);
      const isAtEnd = progress <= 0 || progress >= 1;
      const distance = scroller.scrollTop - last;
      const isJump = distance > scroller.clientHeight; // the saved reading position was restored
      reportProgress(progress, distance > 0 && !isAtEnd && !isJump);
      last = scroller.scrollTop;
    };
    scroller.addEventListener('scroll', follow, { passive: true });
    return () => scroller.removeEventListener('scroll', follow);
  }, []);
  return (
    <progress
      ref={line}
      value={0}
      aria-label={browseTexts.articleReadingProgressValue}
      className={`${css.line} ${isBarAway ? css.up : ''}`}
    />
  );
}
