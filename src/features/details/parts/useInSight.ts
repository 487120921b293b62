import type { RefObject } from 'react';
import { useEffect, useState } from 'react';
import { followSightOf } from '#design/measure/followSightOf.ts';

/** True while any part of the element is visible. */
export function useInSight(place: RefObject<Element | null>): boolean {
  const [isInSight, setInSight] = useState(true);
  useEffect(() => followSightOf(place.current!, setInSight), [place]);
  return isInSight;
}
