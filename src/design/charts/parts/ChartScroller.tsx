import type { CSSProperties, ReactNode } from 'react';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import css from './ChartScroller.module.css';
import type { Range } from './plot.ts';

interface ChartScrollerProps {
  /** Its place in the chart. */
  readonly left: number;
  readonly width: number;
  readonly contentWidth: number;
  /** The end at which a member begins. The other one may grow while they look on. */
  readonly start: 'left' | 'right';
  /** What is brought into sight when it changes, by its edges in the content. */
  readonly target?: Range | undefined;
  /** The member comes near the far end: what follows should be loaded. */
  readonly onNearEnd?: (() => void) | undefined;
  readonly onTap: (x: number) => void;
  /** Draws the part of the content between two edges. */
  readonly children: (drawn: Range) => ReactNode;
}

/** A view is drawn in so many steps, so that no frame has much to do. */
const STEPS = 4;

/** Lets a finger move what is wider than the chart. It draws only what is in sight or may come there soon. */
export function ChartScroller({
  left,
  width,
  contentWidth,
  start,
  target,
  onNearEnd,
  onTap,
  children,
}: ChartScrollerProps) {
  const view = useRef<HTMLDivElement>(null);
  const passed = useRef(0);
  const [steps, setSteps] = useState(0);
  const step = width / STEPS;
  const isFromRight = start === 'right';
  /** Between the edges of the content and the places that they have when counted from the start. */
  const turn = ([from, to]: Range): Range =>
    isFromRight ? [contentWidth - to, contentWidth - from] : [from, to];

  const passedNow = () => Math.max((isFromRight ? -1 : 1) * view.current!.scrollLeft, 0);
  const follow = () => {
    const now = passedNow();
    const isOnward = now > passed.current;
    passed.current = now;
    setSteps(Math.round(now / step));
    if (isOnward && contentWidth - now <= 2 * width) onNearEnd?.();
  };

  // Counted from the start, its place stays the same while the far end grows.
  const [near, far] = target ? turn(target).map(Math.round) : [];
  const bringIntoSight = useEffectEvent(() => {
    if (near === undefined || far === undefined) return;
    const now = passedNow();
    const wanted = Math.max(Math.min(now, near), far - width);
    if (wanted !== now) view.current!.scrollTo({ left: isFromRight ? -wanted : wanted });
  });
  useEffect(() => bringIntoSight(), [near, far]);

  return (
    <div
      ref={view}
      className={`${css.view} ${isFromRight ? css.fromRight : ''} ${contentWidth > width ? css.wide : ''}`}
      style={{ left, width, '--view': `${width}px` } as CSSProperties}
      onScroll={follow}
    >
      <div
        role="presentation"
        className={css.content}
        style={{ width: contentWidth }}
        onClick={({ clientX, currentTarget }) =>
          onTap(clientX - currentTarget.getBoundingClientRect().left)
        }
      >
        {children(turn([steps * step - width, steps * step + 2 * width]))}
      </div>
    </div>
  );
}
