/** Groups values by key. The groups are in the order in which their keys first appear. */
export function groupBy<K, T>(values: readonly T[], keyOf: (value: T) => K): Map<K, T[]> {
  const groups = new Map<K, T[]>();
  for (const value of values) {
    const key = keyOf(value);
    const group = groups.get(key);
    if (group) group.push(value);
    else groups.set(key, [value]);
  }
  return groups;
}

/** Returns the sum of a number in each value. Undefined counts as 0. */
export const sumOf = <T>(
  values: readonly T[],
  numberOf: (value: T) => number | undefined,
): number => values.reduce((sum, value) => sum + (numberOf(value) ?? 0), 0);
