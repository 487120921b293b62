import { useEffect, useEffectEvent, useRef } from 'react';
import { scrollerAround } from '#design/screen/scrollerAround.ts';
import { browseTexts } from '#l10n/browse.ts';
import css from './ReadingProgress.module.css';

interface ReadingProgressProps {
  /** It moves up into the place of the title bar. */
  readonly isBarAway: boolean;
  /** Told how far the member has read, from 0 to 1, and whether they read on or look back. */
  readonly onRead: (progress: number, isReadingOn: boolean) => void;
}

/** How much of the page has been read. What fits on the screen has no way to go. */
const progressOf = ({ scrollTop, scrollHeight, clientHeight }: Element): number => {
  const range = scrollHeight - clientHeight;
  return range > 0 ? Math.min(Math.max(scrollTop / range, 0), 1) : 0;
};

/** A line below the title bar that grows as the member reads. */
export function ReadingProgress({ isBarAway, onRead }: ReadingProgressProps) {
  const line = useRef<HTMLProgressElement>(null);
  const tell = useEffectEvent(onRead);
  useEffect(() => {
    const scroller = scrollerAround(line.current!);
    let last = scroller.scrollTop;
    // Written past React: the page has a long text, and this happens many times a second.
    const follow = () => {
      const progress = progressOf(scroller);
      const percent = Math.round(progress * 100);
      line.current!.value = progress;
      line.current!.ariaValueText = browseTexts.articleReadingProgressLabel(percent);
      const isAtEnd = progress <= 0 || progress >= 1;
      const distance = scroller.scrollTop - last;
      const isJump = distance > scroller.clientHeight; // back to where the member stopped
      tell(progress, distance > 0 && !isAtEnd && !isJump);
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
