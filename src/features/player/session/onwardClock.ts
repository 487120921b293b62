import type { DateTime } from '#models/kernel/dateTime.ts';
import { milliseconds, now, plus } from '#models/kernel/dateTime.ts';

/** A clock that goes on by a stopwatch when somebody sets the phone's own back. */
export function onwardClock(): () => DateTime {
  let time = now();
  let reading = performance.now();
  return () => {
    const before = reading;
    reading = performance.now();
    time = Math.max(now(), plus(time, milliseconds(reading - before))) as DateTime;
    return time;
  };
}
