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
  const begun = useRef<Pull>(undefined);
  const [pulled, setPulled] = useState<number>();
  const rest = isOpen ? height : 0;

  const begin = ({ isPrimary, clientY: y, timeStamp: at }: PointerEvent) => {
    if (isPrimary) begun.current = { y, at };
  };
  const move = ({ currentTarget, pointerId, clientY }: PointerEvent) => {
    if (!begun.current) return;
    const way = begun.current.y - clientY;
    if (pulled === undefined && Math.abs(way) < REACH) return;
    currentTarget.setPointerCapture(pointerId);
    setPulled(Math.min(Math.max(0, rest + way), height));
  };
  const end = ({ type, clientY, timeStamp }: PointerEvent) => {
    if (begun.current && pulled !== undefined && type === 'pointerup') {
      const speed = (begun.current.y - clientY) / (timeStamp - begun.current.at);
      const opens = Math.abs(speed) > QUICK ? speed > 0 : pulled > height / 2;
      if (opens !== isOpen) onTurned();
    }
    begun.current = undefined;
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
