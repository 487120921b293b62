import type { Acceleration } from '#host/accelerometer.ts';

const STANDARD_GRAVITY = 9.80665;
/** Minimum acceleration of a shake, in multiples of `STANDARD_GRAVITY`. */
const MIN_ACCELERATION = 5;
const PAUSE_MS = 500;

/**
 * Returns a function that takes accelerations, and calls `onShake` for strong ones, at most once
 * per `PAUSE_MS`.
 */
export function shakeDetector(onShake: () => void): (force: Acceleration) => void {
  let last = Date.now();
  return ({ x, y, z }) => {
    const strength = Math.hypot(x ?? 0, y ?? 0, z ?? 0) / STANDARD_GRAVITY;
    const now = Date.now();
    if (strength <= MIN_ACCELERATION || now < last + PAUSE_MS) return;
    last = now;
    onShake();
  };
}
