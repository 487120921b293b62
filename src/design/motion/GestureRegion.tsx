import type { PointerEvent, ReactNode } from 'react';
import { useEffect, useRef } from 'react';
import type { Point } from '#models/size.ts';

const HOLD_MS = 300;
/** What moves further is no tap, in pixels. */
const TAP_REACH = 12;

interface GestureRegionProps {
  /** Gets the place of the tap, from the top left corner of the region. */
  readonly onTap: (at: Point) => void;
  /** Hears when a finger rests on the region, and when it is gone again, in whatever way. */
  readonly onHold: (isHeld: boolean) => void;
  readonly className?: string | undefined;
  readonly children: ReactNode;
}

/**
 * Takes taps and long presses on a story. It is for fingers alone: whoever uses it also offers
 * buttons. A second finger counts for nothing.
 */
export function GestureRegion({ onTap, onHold, className, children }: GestureRegionProps) {
  const press = useRef<{ readonly from: Point; isHeld: boolean }>(undefined);
  const timer = useRef(0);
  useEffect(() => () => clearTimeout(timer.current), []);

  const begin = ({ isPrimary, clientX: x, clientY: y }: PointerEvent) => {
    if (!isPrimary) return;
    const begun = { from: { x, y }, isHeld: false };
    press.current = begun;
    timer.current = window.setTimeout(() => {
      begun.isHeld = true;
      onHold(true);
    }, HOLD_MS);
  };
  const end = ({ isPrimary, type, clientX, clientY, currentTarget }: PointerEvent) => {
    const { from, isHeld } = press.current ?? {};
    if (!isPrimary || !from) return;
    press.current = undefined;
    clearTimeout(timer.current);
    if (isHeld) return onHold(false);
    const moved = Math.hypot(clientX - from.x, clientY - from.y);
    if (type !== 'pointerup' || moved > TAP_REACH) return;
    const { left, top } = currentTarget.getBoundingClientRect();
    onTap({ x: clientX - left, y: clientY - top });
  };
  return (
    <div
      role="presentation"
      className={className}
      onPointerDown={begin}
      onPointerUp={end}
      onPointerCancel={end}
      onPointerLeave={end}
      onContextMenu={(event) => event.preventDefault()}
    >
      {children}
    </div>
  );
}
