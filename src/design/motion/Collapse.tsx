import type { ReactNode } from 'react';
import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { prefersReducedMotion } from './reducedMotion.ts';

interface CollapseProps {
  /**
   * True if the additional content is shown. The content changes immediately, and the height
   * follows.
   */
  readonly isOpen: boolean;
  /** Duration of the animation, in milliseconds. */
  readonly duration?: number | undefined;
  readonly children?: ReactNode;
}

/**
 * Animates its height when its content expands or collapses, so that the content below doesn't
 * jump.
 */
export function Collapse({ isOpen, duration = 200, children }: CollapseProps) {
  const box = useRef<HTMLDivElement>(null);
  /** The last visible height, even during an animation. */
  const shown = useRef<number>(undefined);
  useEffect(() => {
    const observer = new ResizeObserver(() => (shown.current = box.current?.offsetHeight));
    observer.observe(box.current!);
    return () => observer.disconnect();
  }, []);
  const grow = useEffectEvent(() => {
    const element = box.current;
    if (!element) return;
    for (const earlier of element.getAnimations()) earlier.cancel();
    const heights = [shown.current, element.offsetHeight];
    if (shown.current === undefined || heights[0] === heights[1] || prefersReducedMotion()) return;
    const frames = { height: heights.map((height) => `${height}px`), overflowY: ['clip', 'clip'] };
    element.animate(frames, { duration, easing: 'ease-out' });
  });
  // The content may measure itself first, as a long text does.
  useLayoutEffect(() => queueMicrotask(grow), [isOpen]);
  return <div ref={box}>{children}</div>;
}
