import type { DateTime } from '#models/kernel/dateTime.ts';
import { between, minutes } from '#models/kernel/dateTime.ts';

/** Ruvi warns as long before they forget a conversation. */
const WARNING_MINUTES = 5;

/** The minutes until the conversation is forgotten, once they are few; nothing more after the last one. */
export function minutesToClearing(expiry: DateTime | undefined, now: DateTime): number | undefined {
  if (expiry === undefined) return undefined;
  const left = between(now, expiry) / minutes(1);
  return left <= WARNING_MINUTES ? Math.max(0, Math.ceil(left)) : undefined;
}
