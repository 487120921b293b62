import type { ChartData } from '#models/progress/charts.ts';

/**
 * Returns the months in order. If the member's first workout was in the second half of the year,
 * returns only that half, or only the last quarter.
 */
export function monthsToChart(months: readonly ChartData[]): readonly ChartData[] {
  const inOrder = months.toSorted((one, other) => (one.date! < other.date! ? -1 : 1));
  const first = inOrder.findIndex(({ total = 0 }) => total >= 1);
  if (first > 8) return inOrder.slice(-3);
  return first > 5 ? inOrder.slice(-6) : inOrder;
}
