/**
 * Loads one page of a list, and gives what loads the next one: nothing after the last. A list keeps
 * only that function; a load that throws can be called again.
 */
export type LoadPage = () => Promise<LoadPage | undefined>;
