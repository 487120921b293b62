import { createContext } from 'react';

interface StoryTime {
  /** How long the page is shown. */
  readonly seconds: number;
  /** Nothing moves on a picture of the page. */
  readonly isStill: boolean;
  /** The member sees the page, and its time goes on. */
  readonly isPlaying: boolean;
}

export const StoryTime = createContext<StoryTime>({ seconds: 6, isStill: true, isPlaying: false });
