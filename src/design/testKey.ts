/**
 * Converts a name for use in a test key: "Push Day" becomes "push-day", as in "e2e:push-day-tile".
 */
export const slugify = (name: string): string => name.toLowerCase().replaceAll(/\s/g, '-');
