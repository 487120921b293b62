import type { CSSProperties, ReactNode } from 'react';
import { Arrivals, useArrivals } from '#design/images/arrivals.ts';
import css from './Story.module.css';
import { StoryPlaying, StoryTime } from './storyTime.ts';

export interface StoryPageSpec {
  /** What analytics call it. */
  readonly name: string;
  readonly seconds: number;
  /** Its time begins when its pictures have come, or failed. */
  readonly waitsForPictures?: boolean | undefined;
}

interface StoryPageProps {
  readonly page: StoryPageSpec;
  readonly isCurrent: boolean;
  /**
   * The member has come to it, and nothing keeps the story from going on. So it stays when the next page
   * covers this one: to stop all that moves here would hold up what begins there.
   */
  readonly isRunning: boolean;
  /** Its time stands still: it comes and moves, but neither leaves nor turns. */
  readonly isPaused?: boolean | undefined;
  /** Its place in the story. */
  readonly at: number;
  readonly count: number;
  readonly onOver: () => void;
  readonly children: ReactNode;
}

/**
 * All that moves on a page begins when the member comes to it, and obeys `--playing`: what enters, the
 * grounds, and the bar whose end turns the page. So nothing of it can go its own way.
 */
export function StoryPage({ page, isCurrent, isRunning, at, count, ...rest }: StoryPageProps) {
  const { isPaused = false, onOver, children } = rest;
  const { name, seconds, waitsForPictures = false } = page;
  const [arrival, report] = useArrivals(isCurrent);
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
      <Arrivals value={report}>
        <StoryTime value={seconds}>
          <StoryPlaying value={isCurrent && isPlaying}>{children}</StoryPlaying>
        </StoryTime>
      </Arrivals>
      <div aria-hidden className={css.progress}>
        {Array.from({ length: count }, (_, index) => (
          <span key={index} className={index < at ? css.done : ''}>
            {index === at && <i onAnimationEnd={isCurrent ? onOver : undefined} />}
          </span>
        ))}
      </div>
    </section>
  );
}
