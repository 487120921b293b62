import type { RefObject } from 'react';
import { useEffect, useState } from 'react';

/** Whether any of an element is to be seen on its page. */
export function useInSight(place: RefObject<Element | null>): boolean {
  const [isInSight, setInSight] = useState(true);
  useEffect(() => {
    const observer = new IntersectionObserver(([...changes]) =>
      setInSight(changes.at(-1)!.isIntersecting),
    );
    observer.observe(place.current!);
    return () => observer.disconnect();
  }, [place]);
  return isInSight;
}
