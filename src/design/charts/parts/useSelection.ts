import { useState } from 'react';

/**
 * Which point of a chart is chosen: first the given one, and again whenever another is given; then
 * whatever the member chooses. A point that is no longer there is not chosen either.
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
