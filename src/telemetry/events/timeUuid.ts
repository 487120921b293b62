import { randomUuid } from '#models/kernel/uuid.ts';

/** Milliseconds between the start of the Gregorian calendar and 1970. */
const GREGORIAN = 12_219_292_800_000n;

/**
 * The part that all UUIDs of this page have in common. The lowest bit of the node marks it as
 * random.
 */
const clockAndNode = randomUuid()
  .slice(19)
  .replace(/(?<=-.)./, (digit) => (Number.parseInt(digit, 16) | 1).toString(16));

let latest = 0n;

/** Returns a UUID of version 1, which contains the current time. */
export function timeBasedUuid(): string {
  const now = (BigInt(Date.now()) + GREGORIAN) * 10_000n;
  latest = now > latest ? now : latest + 1n;
  const time = latest.toString(16).padStart(15, '0');
  return `${time.slice(7)}-${time.slice(3, 7)}-1${time.slice(0, 3)}-${clockAndNode}`;
}

/** Compares time-based UUIDs, the oldest first. */
export const byAge = (one: string, other: string): number => (timeIn(one) < timeIn(other) ? -1 : 1);

const timeIn = (uuid: string): string => uuid.slice(15, 18) + uuid.slice(9, 13) + uuid.slice(0, 8);
