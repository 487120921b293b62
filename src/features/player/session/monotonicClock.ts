import type { DateTime } from '#models/kernel/dateTime.ts';
import { milliseconds, now, plus } from '#models/kernel/dateTime.ts';

/** Returns a clock that never goes back, even if the time of the phone is changed. */
export function monotonicClock(): () => DateTime {
  let time = now();
  let reading = performance.now();
  return () => {
    const before = reading;
    reading = performance.now();
    time = Math.max(now(), plus(time, milliseconds(reading - before))) as DateTime;
    return time;
  };
}
