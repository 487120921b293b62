import { createContext } from 'react';

/**
 * Duration of the current page in seconds. Undefined in images of a page, which have no animations.
 */
export const StoryTime = createContext<number | undefined>(undefined);

/** True if the page is visible and not paused. */
export const StoryPlaying = createContext(false);
