import { useState } from 'react';

/**
 * Returns the index of the selected point, and a function that selects another one. A new `given`
 * index replaces the member's choice. Undefined if the point no longer exists.
 */
export function useSelection(
  given: number | undefined,
  count: number,
): readonly [index: number | undefined, select: (index: number) => void] {
  const [chosen, setChosen] = useState({ given, index: given });
  if (chosen.given !== given) setChosen({ given, index: given });
  const { index } = chosen;
  return [
    index !== undefined && index < count ? index : undefined,
    (next) => setChosen({ given, index: next }),
  ];
}
