import type { CSSProperties, PointerEvent, ReactNode } from 'react';
import { memo, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { selectionClickHaptic } from '#host/haptics.ts';
import { useSize } from '../measure/useSize.ts';
import css from './SnapScroller.module.css';

const Stops = memo(({ count }: { readonly count: number }) =>
  Array.from({ length: count }, (_, index) => <i key={index} />),
);

/** Scrolls while the member drags with the mouse. With a finger, the browser does it. */
function dragByMouse(event: PointerEvent<HTMLElement>): void {
  if (event.pointerType !== 'mouse') return;
  const scroller = event.currentTarget;
  let last = { x: event.clientX, y: event.clientY };
  const released = new AbortController();
  const { signal } = released;
  scroller.setPointerCapture(event.pointerId);
  scroller.style.scrollSnapType = 'none';
  const drag = ({ clientX: x, clientY: y }: { clientX: number; clientY: number }) => {
    scroller.scrollBy(last.x - x, last.y - y);
    last = { x, y };
  };
  const release = () => {
    released.abort();
    scroller.style.scrollSnapType = '';
  };
  scroller.addEventListener('pointermove', drag, { signal });
  scroller.addEventListener('lostpointercapture', release, { signal });
}

interface SnapScrollerProps {
  /** Defaults to horizontal scrolling. */
  readonly axis?: 'x' | 'y' | undefined;
  /** Distance between two stops, in pixels. */
  readonly spacing: number;
  /** Number of stops. */
  readonly count: number;
  readonly index: number;
  /** Called for each stop that reaches the center. */
  readonly onChange: (index: number) => void;
  /** Called with the scroll position in stops, to move an image along. */
  readonly onScroll?: ((position: number) => void) | undefined;
  /** The scrolled content. At the start, its first stop is in the center of the scroller. */
  readonly children?: ReactNode;
}

/**
 * A scroller that always comes to rest at one of its stops. For keyboards and screen readers, place
 * a `StepInput` beside it.
 */
export function SnapScroller({
  axis = 'x',
  spacing: exactSpacing,
  count,
  index,
  onChange,
  onScroll,
  children,
}: SnapScrollerProps) {
  const scroller = useRef<HTMLDivElement>(null);
  const size = useSize(scroller);
  const shown = useRef(index);
  const spacing = Math.round(exactSpacing * 64) / 64; // browsers round sizes to 1/64 of a pixel
  const edge = axis === 'x' ? 'scrollLeft' : 'scrollTop';

  const follow = () => {
    const position = scroller.current![edge] / spacing;
    onScroll?.(position);
    const next = Math.max(0, Math.min(Math.round(position), count - 1));
    if (next === shown.current) return;
    shown.current = next;
    selectionClickHaptic();
    onChange(next);
  };
  const goTo = useEffectEvent((stop: number) => {
    shown.current = stop;
    scroller.current![edge] = stop * spacing;
    onScroll?.(stop);
  });
  useLayoutEffect(() => {
    if (index !== shown.current) goTo(index); // equal if the member has scrolled to this stop
  }, [index]);
  useLayoutEffect(() => goTo(shown.current), [spacing, size]);

  return (
    <div
      ref={scroller}
      tabIndex={-1}
      aria-hidden
      className={`${css.scroller} ${css[axis]}`}
      style={{ '--spacing': `${spacing}px`, '--count': count } as CSSProperties}
      onScroll={follow}
      onPointerDown={dragByMouse}
    >
      <div className={css.content}>
        <div className={css.stops}>
          <Stops count={count} />
        </div>
        {children}
      </div>
    </div>
  );
}
