import type { CSSProperties, ReactNode } from 'react';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import css from './ChartScroller.module.css';
import type { ValueRange } from './plot.ts';

interface ChartScrollerProps {
  /** Position in the chart, in pixels. */
  readonly left: number;
  readonly width: number;
  readonly contentWidth: number;
  /** The end at which scrolling starts. Content can be added at the other end. */
  readonly start: 'left' | 'right';
  /** Left and right edge of the content to scroll into view when they change. */
  readonly target?: ValueRange | undefined;
  /** Called when the member scrolls near the far end, so that more can be loaded. */
  readonly onNearEnd?: (() => void) | undefined;
  readonly onTap: (x: number) => void;
  /** Renders the content between two edges. */
  readonly children: (drawn: ValueRange) => ReactNode;
}

/** The content is updated after each fraction of a view. Small steps keep the frames short. */
const STEPS = 4;

/** Scrolls content that is wider than the chart. Only the part near the viewport is rendered. */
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
  /** Converts between positions from the left edge and positions from the start. */
  const mirror = ([from, to]: ValueRange): ValueRange =>
    isFromRight ? [contentWidth - to, contentWidth - from] : [from, to];

  const passedNow = () => Math.max((isFromRight ? -1 : 1) * view.current!.scrollLeft, 0);
  const follow = () => {
    const now = passedNow();
    const isForward = now > passed.current;
    passed.current = now;
    setSteps(Math.round(now / step));
    if (isForward && contentWidth - now <= 2 * width) onNearEnd?.();
  };

  // Positions from the start don't change when content is added at the far end.
  const [near, far] = target ? mirror(target).map(Math.round) : [];
  const bringIntoSight = useEffectEvent(() => {
    if (near === undefined || far === undefined) return;
    const now = passedNow();
    const position = Math.max(Math.min(now, near), far - width);
    if (position !== now) view.current!.scrollTo({ left: isFromRight ? -position : position });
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
        {children(mirror([steps * step - width, steps * step + 2 * width]))}
      </div>
    </div>
  );
}
