import type { DateTime } from '#models/kernel/dateTime.ts';
import { between, minutes, seconds } from '#models/kernel/dateTime.ts';

/** Ruvi warns as long before they forget a conversation. */
const WARNING_MINUTES = 5;

/** The minutes until the conversation is forgotten, once they are few; nothing more after the last one. */
export function minutesToClearing(expiry: DateTime | undefined, now: DateTime): number | undefined {
  if (expiry === undefined) return undefined;
  const left = between(now, expiry) / minutes(1);
  return left <= WARNING_MINUTES ? Math.max(0, Math.ceil(left)) : undefined;
}

/**
 * How often the next conversation should have been asked for by now: at the end of this one, and 5, 15, 35 …
 * seconds later, since the cloud's clock may be behind.
 */
export function questionsDue(expiry: DateTime | undefined, now: DateTime): number {
  if (expiry === undefined || now < expiry) return 0;
  return 1 + Math.floor(Math.log2(1 + between(expiry, now) / seconds(5)));
}
