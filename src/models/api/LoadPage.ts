/**
 * Loads one page of a list. Returns the function that loads the next page, or undefined after the
 * last one. If it throws, it can be called again.
 */
export type LoadPage = () => Promise<LoadPage | undefined>;
