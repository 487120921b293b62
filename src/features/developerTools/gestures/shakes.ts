import type { Acceleration } from '#host/accelerometer.ts';

const STANDARD_GRAVITY = 9.80665;
/** In multiples of that. */
const SHAKEN = 5;
const PAUSE_MS = 500;

/** Calls for each shake of the phone; those that follow at once are the same one. */
export function shakeDetector(onShake: () => void): (force: Acceleration) => void {
  let last = Date.now();
  return ({ x, y, z }) => {
    const strength = Math.hypot(x ?? 0, y ?? 0, z ?? 0) / STANDARD_GRAVITY;
    const now = Date.now();
    if (strength <= SHAKEN || now < last + PAUSE_MS) return;
    last = now;
    onShake();
  };
}
