/** Enough of a message to tell it from others by ear. */
export const beginningOf = (text: string): string => text.trim().split(/\s+/).slice(0, 6).join(' ');
