const format = new Intl.NumberFormat('en-US');

/** "12,345" for 12345.6, and "0" for nothing. */
export const formatWholeNumber = (value: number | undefined): string =>
  format.format(Math.trunc(value ?? 0) || 0);
