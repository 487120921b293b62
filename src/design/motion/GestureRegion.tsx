import type { PointerEvent, ReactNode } from 'react';
import { useEffect, useRef } from 'react';
import type { Point } from '#models/size.ts';

const HOLD_MS = 300;
/** Maximum movement of a tap, in pixels. */
const TAP_REACH = 12;

interface GestureRegionProps {
  /** Called with the position of the tap, relative to the top left corner of the region. */
  readonly onTap: (at: Point) => void;
  /** Called with true when a long press begins, and with false when it ends. */
  readonly onHold: (isHeld: boolean) => void;
  readonly className?: string | undefined;
  readonly children: ReactNode;
}

/**
 * Recognizes taps and long presses on a story. Also offer buttons, because keyboards and screen
 * readers can't use it. A second finger is ignored.
 */
export function GestureRegion({ onTap, onHold, className, children }: GestureRegionProps) {
  const press = useRef<{ readonly from: Point; isHeld: boolean }>(undefined);
  const timer = useRef(0);
  useEffect(() => () => clearTimeout(timer.current), []);

  const begin = ({ isPrimary, clientX: x, clientY: y }: PointerEvent) => {
    if (!isPrimary) return;
    const newPress = { from: { x, y }, isHeld: false };
    press.current = newPress;
    timer.current = window.setTimeout(() => {
      newPress.isHeld = true;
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
