import type { PointerEvent } from 'react';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

/** Until a press counts as held. */
const HOLD = 500;
const TICK = 100;

/** A held button steps at some of its ticks: first at every third, then at every second, then at each. */
function stepsAt(tick: number): boolean {
  if (tick <= 10) return tick % 3 === 1;
  if (tick <= 32) return tick >= 13 && tick % 2 === 1;
  return true;
}

/**
 * Lets a button repeat its step, faster and faster, while it is held: `<button {...useHold(step)}>`.
 * Without a step it stops. The click with which a long press may end is no step of its own.
 */
export function useHold(step: (() => void) | undefined, onHeld: () => void) {
  const [isPressed, setPressed] = useState(false);
  const hasRepeated = useRef(false);
  const isEnabled = step !== undefined;
  if (isPressed && !isEnabled) setPressed(false); // a disabled button doesn't hear the finger leave
  const hold = useEffectEvent(() => {
    hasRepeated.current = true;
    onHeld();
  });
  const repeat = useEffectEvent(() => step?.());
  useEffect(() => {
    if (!isPressed) return undefined;
    let tick = -HOLD / TICK;
    const timer = setInterval(() => {
      tick++;
      if (tick === 0) hold();
      if (tick > 0 && stepsAt(tick)) repeat();
    }, TICK);
    return () => clearInterval(timer);
  }, [isPressed]);

  const release = () => setPressed(false);
  return {
    onPointerDown: ({ button }: PointerEvent) => {
      hasRepeated.current = false;
      setPressed(isEnabled && button === 0);
    },
    onPointerUp: release,
    onPointerCancel: release,
    onPointerLeave: release,
    onLostPointerCapture: release,
    onKeyDown: () => {
      hasRepeated.current = false;
    },
    onContextMenu: (event: { preventDefault: () => void }) => event.preventDefault(),
    onClickCapture: (event: { stopPropagation: () => void }) => {
      if (hasRepeated.current) event.stopPropagation();
    },
  };
}
