/** "12,345" for 12345.6, and "0" for nothing. */
export const formatWholeNumber = (value: number | undefined): string =>
  (Math.trunc(value ?? 0) || 0).toLocaleString('en-US');
