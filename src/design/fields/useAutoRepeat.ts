import type { PointerEvent } from 'react';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

/** Time in milliseconds after which a press counts as held. */
const HOLD_MS = 500;
const TICK_MS = 100;

/**
 * True if a held button steps at this tick: at first at every third, then every second, then every
 * tick.
 */
function stepsAt(tick: number): boolean {
  if (tick <= 10) return tick % 3 === 1;
  if (tick <= 32) return tick >= 13 && tick % 2 === 1;
  return true;
}

/**
 * Repeats the step of a button faster and faster while it is held:
 * `<button {...useAutoRepeat(step)}>`. Stops if `step` becomes undefined. The click that ends a
 * long press doesn't count as a step.
 */
export function useAutoRepeat(step: (() => void) | undefined, onHeld: () => void) {
  const [isPressed, setPressed] = useState(false);
  const hasRepeated = useRef(false);
  const isEnabled = step !== undefined;
  if (isPressed && !isEnabled) setPressed(false); // a disabled button gets no `pointerup`
  const hold = useEffectEvent(() => {
    hasRepeated.current = true;
    onHeld();
  });
  const repeat = useEffectEvent(() => step?.());
  useEffect(() => {
    if (!isPressed) return undefined;
    let tick = -HOLD_MS / TICK_MS;
    const timer = setInterval(() => {
      tick++;
      if (tick === 0) hold();
      if (tick > 0 && stepsAt(tick)) repeat();
    }, TICK_MS);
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
