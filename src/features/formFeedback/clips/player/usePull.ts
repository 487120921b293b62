import type { MouseEvent, PointerEvent } from 'react';
import { useRef, useState } from 'react';

/** What moves less is a tap, in pixels. */
const REACH = 8;
/** A quick pull need not go half of the way, in pixels a millisecond. */
const QUICK = 0.3;

interface Pull {
  readonly y: number;
  readonly at: number;
}

interface Drawer {
  readonly isOpen: boolean;
  /** How high it is when it is open, in pixels. */
  readonly height: number;
  readonly onTurned: () => void;
}

/**
 * Lets a finger draw something up out of its handle, and down again. Gives the height while it is drawn,
 * and what the handle has to listen to.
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
    // The click that a mouse sends now still belongs to the pull.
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
