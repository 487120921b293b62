import type { RefObject } from 'react';
import { useLayoutEffect, useState } from 'react';
import type { Size } from '#models/size.ts';
import { measure } from './measure.ts';

/**
 * Returns the size of an element: `const size = useSize(box)`. It is undefined in the first render,
 * but set before the member sees the page. The element must always be rendered.
 */
export function useSize(element: RefObject<Element | null>): Size | undefined {
  const [size, setSize] = useState<Size>();
  useLayoutEffect(() => {
    const box = element.current!;
    const follow = () => {
      const { width, height } = measure.box(box);
      setSize((last) =>
        last?.width === width && last.height === height ? last : { width, height },
      );
    };
    follow();
    const observer = new ResizeObserver(follow);
    observer.observe(box);
    return () => observer.disconnect();
  }, [element]);
  return size;
}
