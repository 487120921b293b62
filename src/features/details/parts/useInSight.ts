import type { RefObject } from 'react';
import { useEffect, useState } from 'react';
import { followSightOf } from '#design/measure/followSightOf.ts';

/** Whether any of an element is to be seen on its page. */
export function useInSight(place: RefObject<Element | null>): boolean {
  const [isInSight, setInSight] = useState(true);
  useEffect(() => followSightOf(place.current!, setInSight), [place]);
  return isInSight;
}
