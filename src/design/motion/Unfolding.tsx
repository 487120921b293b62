import type { ReactNode } from 'react';
import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { isStill } from './isStill.ts';

interface UnfoldingProps {
  /** Whether there is more of the content, or all of it: it comes and goes at once, and its room follows. */
  readonly isOpen: boolean;
  /** In milliseconds. */
  readonly duration?: number | undefined;
  readonly children?: ReactNode;
}

/** Grows and shrinks with content that the member unfolds, so that nothing below it leaps. */
export function Unfolding({ isOpen, duration = 200, children }: UnfoldingProps) {
  const box = useRef<HTMLDivElement>(null);
  /** As the member has seen it last, also on its way. */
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
    if (shown.current === undefined || heights[0] === heights[1] || isStill()) return;
    const frames = { height: heights.map((height) => `${height}px`), overflowY: ['clip', 'clip'] };
    element.animate(frames, { duration, easing: 'ease-out' });
  });
  // What is in it may measure itself first, as a long text does.
  useLayoutEffect(() => queueMicrotask(grow), [isOpen]);
  return <div ref={box}>{children}</div>;
}
