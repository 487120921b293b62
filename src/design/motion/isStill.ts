/** Whether the member has asked the phone for no motion: for what no style sheet moves. */
export const isStill = (): boolean => matchMedia('(prefers-reduced-motion: reduce)').matches;

/** How the page scrolls to a place: `scrollTo({ top: 0, behavior: smoothly() })`. A browser doesn't ask by itself. */
export const smoothly = (): ScrollBehavior => (isStill() ? 'instant' : 'smooth');
