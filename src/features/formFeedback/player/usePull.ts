import type { MouseEvent, PointerEvent } from 'react';
import { useRef, useState } from 'react';

/** Maximum movement of a tap, in pixels. */
const REACH = 8;
/**
 * Minimum speed of a short swipe, in pixels per millisecond. A slower one must cover half of the
 * height.
 */
const QUICK = 0.3;

interface Pull {
  readonly y: number;
  readonly at: number;
}

interface Drawer {
  readonly isOpen: boolean;
  /** Height of the open drawer, in pixels. */
  readonly height: number;
  readonly onTurned: () => void;
}

/**
 * Lets the member open and close a drawer by its handle. Returns the height during the swipe, and
 * the event handlers for the handle.
 */
export function usePull({ isOpen, height, onTurned }: Drawer) {
  const start = useRef<Pull>(undefined);
  const [pulled, setPulled] = useState<number>();
  const rest = isOpen ? height : 0;

  const begin = ({ isPrimary, clientY: y, timeStamp: at }: PointerEvent) => {
    if (isPrimary) start.current = { y, at };
  };
  const move = ({ currentTarget, pointerId, clientY }: PointerEvent) => {
    if (!start.current) return;
    const distance = start.current.y - clientY;
    if (pulled === undefined && Math.abs(distance) < REACH) return;
    currentTarget.setPointerCapture(pointerId);
    setPulled(Math.min(Math.max(0, rest + distance), height));
  };
  const end = ({ type, clientY, timeStamp }: PointerEvent) => {
    if (start.current && pulled !== undefined && type === 'pointerup') {
      const speed = (start.current.y - clientY) / (timeStamp - start.current.at);
      const opens = Math.abs(speed) > QUICK ? speed > 0 : pulled > height / 2;
      if (opens !== isOpen) onTurned();
    }
    start.current = undefined;
    // A mouse sends a click after the swipe, which must be ignored.
    setTimeout(() => setPulled(undefined));
  };
  return {
    pulled,
    handle: {
      onPointerDown: begin,
      onPointerMove: move,
      onPointerUp: end,
      onPointerCancel: end,
      onClickCapture: (event: MouseEvent) => pulled !== undefined && event.stopPropagation(),
    },
  };
}
