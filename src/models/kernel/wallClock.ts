import type { DateTime } from './dateTime.ts';
import { parseDateTime, toDate } from './dateTime.ts';

/**
 * Reads the time on the member's wall as the server sends it beside a moment: with a "Z" that means
 * nothing, and in the year 1 where it doesn't know the time.
 */
export function parseWallClock(text = ''): DateTime | undefined {
  const time = parseDateTime(text.slice(0, 'yyyy-MM-ddTHH:mm:ss'.length));
  return time !== undefined && toDate(time).getFullYear() > 1 ? time : undefined;
}
