/**
 * Returns the index of the selected point while a finger moves across the chart: the last one that
 * it has passed. The selection never moves against the finger. `row` contains the positions of all
 * points, from left to right.
 */
export function indexOnTheWay(
  row: readonly number[],
  chosen: number,
  x: number,
  isLeftwards: boolean,
): number {
  let index = Math.min(chosen, row.length - 1);
  if (isLeftwards) while (index > 0 && row[index - 1]! >= x) index--;
  else while (index < row.length - 1 && row[index + 1]! <= x) index++;
  return index;
}
