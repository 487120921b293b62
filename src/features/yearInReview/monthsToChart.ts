import type { ChartData } from '#models/progress/charts.ts';

/**
 * Sorts the months, and removes the quarters before the member's first workout. The second quarter
 * is only removed together with the first.
 */
export function monthsToChart(months: readonly ChartData[]): readonly ChartData[] {
  const inOrder = months.toSorted((one, other) => (one.date! < other.date! ? -1 : 1));
  const first = inOrder.findIndex(({ total = 0 }) => total >= 1);
  if (first > 8) return inOrder.slice(-3);
  return first > 5 ? inOrder.slice(-6) : inOrder;
}
