/** A point in time, in whole microseconds since 1970 (UTC). */
export type DateTime = number & { readonly __unit: 'microseconds since 1970' };

/** A duration in whole microseconds. */
export type Duration = number & { readonly __unit: 'microseconds' };

export const microseconds = (count: number): Duration => Math.round(count) as Duration;
export const milliseconds = (count: number): Duration => microseconds(count * 1_000);
export const seconds = (count: number): Duration => microseconds(count * 1_000_000);
export const minutes = (count: number): Duration => seconds(count * 60);
/** Each has 24 hours. To calculate with calendar days, use `dayAfter`. */
export const days = (count: number): Duration => minutes(count * 24 * 60);
export const inMilliseconds = (duration: Duration): number => duration / 1_000;

export const now = (): DateTime => fromDate(new Date());
export const fromDate = (date: Date): DateTime => (date.getTime() * 1_000) as DateTime;

/** Converts to a `Date` for the browser's date functions. Microseconds are lost. */
export const toDate = (moment: DateTime): Date => new Date(Math.floor(moment / 1_000));

export const plus = (moment: DateTime, duration: Duration): DateTime =>
  (moment + duration) as DateTime;
export const between = (from: DateTime, to: DateTime): Duration => (to - from) as Duration;

/**
 * True if the time is less than `duration` ago. False for times in the future, which exist if the
 * clock was set back. `performance.now()` is no alternative: it may stop while the phone sleeps.
 */
export function isWithin(duration: Duration, moment: DateTime): boolean {
  const age = between(moment, now());
  return age >= 0 && age < duration;
}

const ISO =
  /^([+-]?\d{4,6})-?(\d\d)-?(\d\d)(?:[T ](\d\d)(?::?(\d\d)(?::?(\d\d)(?:[.,](\d+))?)?)?\s?(?:([zZ])|([+-])(\d\d):?(\d\d)?)?)?$/;

/**
 * The server's format. `Date.parse` reads it many times faster than we can with `ISO`, but without
 * microseconds.
 */
const USUAL = /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d(?:\.\d{3}(\d{3})?)?(?:Z|[+-]\d\d:\d\d)$/;
const MICROS_AT = 'yyyy-MM-ddTHH:mm:ss.SSS'.length;

function parseUsual(text: string): number {
  const usual = USUAL.exec(text);
  if (!usual) return NaN;
  const micros = usual[1];
  if (micros === undefined) return Date.parse(text) * 1_000;
  const withoutMicros = text.slice(0, MICROS_AT) + text.slice(MICROS_AT + micros.length);
  const moment = Date.parse(withoutMicros) * 1_000;
  // After the year 2255, a number isn't precise enough for microseconds.
  return Number.isSafeInteger(moment) ? moment + Number(micros) : moment;
}

/**
 * Parses an ISO 8601 string. Without a time zone, it is local time. Returns undefined if it is
 * invalid.
 */
export function parseDateTime(text: string): DateTime | undefined {
  const usual = parseUsual(text);
  if (!Number.isNaN(usual)) return usual as DateTime;
  const parts = ISO.exec(text);
  if (!parts) return undefined;
  const [year, month, day, hour, minute, second] = parts
    .slice(1, 7)
    .map((part) => Number(part ?? 0));
  const [fraction = '', utc, sign, zoneHours, zoneMinutes] = parts.slice(7);
  const isLocal = utc === undefined && sign === undefined;
  // Don't use `Date.UTC` or `new Date(year, …)`: they read the years 0 to 99 as 1900 to 1999.
  const date = new Date(0);
  if (isLocal) {
    date.setFullYear(year!, month! - 1, day);
    date.setHours(hour!, minute, second, 0);
  } else {
    date.setUTCFullYear(year!, month! - 1, day);
    date.setUTCHours(hour!, minute, second, 0);
  }
  const offset = (Number(zoneHours ?? 0) * 60 + Number(zoneMinutes ?? 0)) * (sign === '-' ? -1 : 1);
  const micros = Number(fraction.slice(0, 6).padEnd(6, '0'));
  const moment = plus(fromDate(date), (micros - offset * 60_000_000) as Duration);
  return Number.isNaN(moment) ? undefined : moment; // the year is out of range for a `Date`
}

/** Formats a time as ISO 8601 in UTC. Microseconds are left out if they are 0. */
export function formatDateTime(moment: DateTime): string {
  const date = toDate(moment);
  const micros = moment - date.getTime() * 1_000;
  const year = date.getUTCFullYear();
  const iso =
    Math.abs(year) > 9_999 || year >= 0
      ? date.toISOString()
      : date.toISOString().replace(/^-00/, '-');
  return micros === 0 ? iso : iso.replace('Z', `${String(micros).padStart(3, '0')}Z`);
}
