import { createContext } from 'react';

/** For how many seconds a page of a story is shown. A picture of it has no time: nothing on it moves. */
export const StoryTime = createContext<number | undefined>(undefined);

/** Whether the member sees the page, and its time goes on. */
export const StoryPlaying = createContext(false);
