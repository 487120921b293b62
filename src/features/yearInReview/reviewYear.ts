/** Returns the year to review. In January and February, this is the previous one. */
export const reviewYear = (today: string): number =>
  Number(today.slice(0, 4)) - Number(today.slice(5, 7) <= '02');
