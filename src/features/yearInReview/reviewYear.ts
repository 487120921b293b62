/** In the first two months members still look back at the year before. */
export const reviewYear = (today: string): number =>
  Number(today.slice(0, 4)) - Number(today.slice(5, 7) <= '02');
