import type { CSSProperties, ReactNode } from 'react';
import { PendingContent, usePendingContent } from '#design/images/pendingContent.ts';
import css from './Story.module.css';
import { StoryPlaying, StoryTime } from './storyTime.ts';

export interface StoryPageSpec {
  /** Name for analytics. */
  readonly name: string;
  readonly seconds: number;
  /** Starts the page only when its images have loaded or failed. */
  readonly waitsForPictures?: boolean | undefined;
}

interface StoryPageProps {
  readonly page: StoryPageSpec;
  readonly isCurrent: boolean;
  /**
   * True if the member has reached the page, and nothing interrupts the story. Stays true while the
   * next page covers this one, because stopping all animations here would delay those of the next
   * page.
   */
  readonly isRunning: boolean;
  /**
   * Stops the time of the page. Its content still appears and moves, but the next page doesn't
   * open.
   */
  readonly isPaused?: boolean | undefined;
  /** Index of the page. */
  readonly pageIndex: number;
  readonly count: number;
  readonly onOver: () => void;
  readonly children: ReactNode;
}

/**
 * A page of a story. All its animations depend on the CSS variable `--playing`, so that they start
 * and pause together. At the end of the progress bar's animation, the next page opens.
 */
export function StoryPage({
  page,
  isCurrent,
  isRunning,
  pageIndex,
  count,
  ...rest
}: StoryPageProps) {
  const { isPaused = false, onOver, children } = rest;
  const { name, seconds, waitsForPictures = false } = page;
  const [arrival, report] = usePendingContent(isCurrent);
  const isPlaying = isRunning && (arrival !== 'awaited' || !waitsForPictures);
  const time = {
    '--playing': isPlaying ? 'running' : 'paused',
    '--passing': isPlaying && !isPaused ? 'running' : 'paused',
    '--seconds': `${seconds}s`,
  };
  return (
    <section
      aria-label={name}
      inert={!isCurrent}
      className={`${css.page} ${isCurrent ? css.current : ''}`}
      style={time as CSSProperties}
    >
      <PendingContent value={report}>
        <StoryTime value={seconds}>
          <StoryPlaying value={isCurrent && isPlaying}>{children}</StoryPlaying>
        </StoryTime>
      </PendingContent>
      <div aria-hidden className={css.progress}>
        {Array.from({ length: count }, (_, index) => (
          <span key={index} className={index < pageIndex ? css.done : ''}>
            {index === pageIndex && <i onAnimationEnd={isCurrent ? onOver : undefined} />}
          </span>
        ))}
      </div>
    </section>
  );
}
