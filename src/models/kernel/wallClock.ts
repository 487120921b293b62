import type { DateTime } from './dateTime.ts';
import { parseDateTime, toDate } from './dateTime.ts';

/**
 * Parses a local time from the server. Ignores its "Z", which doesn't mean UTC here. Returns
 * undefined for the year 1, which the server sends if it doesn't know the time.
 */
export function parseWallClock(text = ''): DateTime | undefined {
  const time = parseDateTime(text.slice(0, 'yyyy-MM-ddTHH:mm:ss'.length));
  return time !== undefined && toDate(time).getFullYear() > 1 ? time : undefined;
}
