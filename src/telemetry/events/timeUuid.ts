import { randomUuid } from '#models/kernel/uuid.ts';

/** Between the beginning of the Gregorian calendar and 1970, in milliseconds. */
const GREGORIAN = 12_219_292_800_000n;

/** The same for all that this page makes. A random node is told from a real one by its lowest bit. */
const clockAndNode = randomUuid()
  .slice(19)
  .replace(/(?<=-.)./, (digit) => (Number.parseInt(digit, 16) | 1).toString(16));

let latest = 0n;

/** A UUID of version 1, which tells when it was made. */
export function timeBasedUuid(): string {
  const now = (BigInt(Date.now()) + GREGORIAN) * 10_000n;
  latest = now > latest ? now : latest + 1n;
  const time = latest.toString(16).padStart(15, '0');
  return `${time.slice(7)}-${time.slice(3, 7)}-1${time.slice(0, 3)}-${clockAndNode}`;
}

/** Sorts such UUIDs from the oldest to the newest. */
export const byAge = (one: string, other: string): number => (timeIn(one) < timeIn(other) ? -1 : 1);

const timeIn = (uuid: string): string => uuid.slice(15, 18) + uuid.slice(9, 13) + uuid.slice(0, 8);
