import type { DateTime } from '#models/kernel/dateTime.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import type { JsonObject } from '#models/kernel/json.ts';

/** Returns a value of a notification as text: `of('workoutId')`. */
export type Payload = (name: string) => string | undefined;

export const payloadOf =
  (json: JsonObject): Payload =>
  (name) => {
    const value = Object.hasOwn(json, name) ? json[name] : undefined;
    // Templates without a value send an empty string.
    if (value === undefined || value === null || value === '') return undefined;
    return typeof value === 'string' ? value : JSON.stringify(value);
  };

/** Splits a text such as "id1, id2," into unique ids. */
export const idsIn = (text = ''): readonly string[] => [
  ...new Set(
    text
      .split(',')
      .map((id) => id.trim())
      .filter(Boolean),
  ),
];

/**
 * Parses a text such as "2024-05-01 18:00:00 UTC" or "2024-05-01 18:00:00 +0000 UTC". Without a time
 * zone, it is local time.
 */
export const eventDateIn = (text: string): DateTime | undefined =>
  parseDateTime(text.trim().replace(/( \+0000)? UTC$/, 'Z'));

/**
 * Parses a text such as "3/2025" or "3/31/2025/2025": the month is first, the year last. Undefined
 * if invalid.
 */
export function monthIn(text = ''): { readonly year: number; readonly month: number } | undefined {
  const parts = text.split('/');
  const [first, last] = [Number(parts[0] || NaN), Number(parts.at(-1) || NaN)];
  const isKnownForm = parts.length === 2 || parts.length === 4;
  if (!isKnownForm || !Number.isInteger(first) || !Number.isInteger(last)) return undefined;
  const month = new Date(last, first - 1); // month 13 becomes January of the next year
  if (Number.isNaN(month.getTime())) return undefined;
  return { year: month.getFullYear(), month: month.getMonth() + 1 };
}
