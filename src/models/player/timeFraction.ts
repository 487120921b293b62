/*
 * Does exact arithmetic on timeline positions with bigint fractions, and reads and writes them as
 * text such as "(1001,30000)". Newly computed fractions pass through `timeFraction`, which moves
 * the sign to the numerator, and comparison relies on that. The codec uses this comparison for
 * equality, but writes fractions as they are, so equal times can have different texts.
 */
import type { Codec } from '../kernel/codecs.ts';
import { text } from '../kernel/codecs.ts';
import type { Duration } from '../kernel/dateTime.ts';
import { microseconds } from '../kernel/dateTime.ts';
import { DeserializationFailure } from '../kernel/failures.ts';
import { realHash } from '../kernel/hash.ts';

/**
 * A time on the timeline of a workout, in seconds. It is an exact fraction, so that thousands of
 * frames of 1001/30000 s add up without rounding errors. Fractions aren't reduced, but 1/2 equals
 * 2/4.
 */
export interface TimeFraction {
  readonly numerator: bigint;
  /** Always positive. */
  readonly denominator: bigint;
}

export const zeroTime: TimeFraction = { numerator: 0n, denominator: 1n };

export function timeFraction(numerator: bigint, denominator: bigint): TimeFraction {
  // Zero becomes the shared 0/1, whatever its denominator was.
  if (numerator === 0n) return zeroTime;
  return denominator < 0n
    ? { numerator: -numerator, denominator: -denominator }
    : { numerator, denominator };
}

const greatestDivisor = (one: bigint, other: bigint): bigint =>
  other === 0n ? one : greatestDivisor(other, one % other);

export function addTimes(one: TimeFraction, other: TimeFraction): TimeFraction {
  if (other.numerator === 0n) return one;
  if (one.numerator === 0n) return other;
  // Uses the least common denominator, so that adding frames of equal length doesn't enlarge it.
  // For 1/4 + 1/6, the divisor is 2 and the factors are 3 and 2, which gives 5/12.
  const divisor = greatestDivisor(one.denominator, other.denominator);
  const [oneFactor, otherFactor] = [other.denominator / divisor, one.denominator / divisor];
  return timeFraction(
    one.numerator * oneFactor + other.numerator * otherFactor,
    one.denominator * oneFactor,
  );
}

export const negateTime = ({ numerator, denominator }: TimeFraction): TimeFraction =>
  timeFraction(-numerator, denominator);

export const subtractTimes = (one: TimeFraction, other: TimeFraction): TimeFraction =>
  addTimes(one, negateTime(other));

/**
 * The factor must be a whole number, because `BigInt` throws a RangeError for one such as 1.5.
 */
export const multiplyTime = (
  { numerator, denominator }: TimeFraction,
  factor: number,
): TimeFraction => timeFraction(numerator * BigInt(factor), denominator);

/** Returns a negative number if the first time is earlier, and 0 if both are equal. */
export function compareTimeFractions(one: TimeFraction, other: TimeFraction): number {
  // Cross-multiplying keeps the order only because both denominators are positive. For 1/2 and
  // 2/4, both products are 4.
  const [mine, theirs] = [one.numerator * other.denominator, other.numerator * one.denominator];
  return mine < theirs ? -1 : mine > theirs ? 1 : 0;
}

/** Converts to whole microseconds, rounded down. */
export const timeInMicroseconds = ({ numerator, denominator }: TimeFraction): Duration =>
  microseconds(Number((numerator * 1_000_000n) / denominator));

const formatTime = ({ numerator, denominator }: TimeFraction): string =>
  `(${numerator},${denominator})`;

export const TimeFraction: Codec<TimeFraction> = {
  name: 'TimeFraction',
  read(json) {
    const digits = /^\((-?\d+),(-?\d+)\)$/.exec(text.read(json));
    const [numerator, denominator] = (digits ?? []).slice(1).map(BigInt);
    // The numerator is compared with undefined because 0n is falsy too, and "(0,5)" is valid.
    // `!denominator` covers both text that didn't match and a denominator of zero.
    if (numerator === undefined || !denominator)
      throw new DeserializationFailure('TimeFraction', `invalid fraction: ${String(json)}`);
    return timeFraction(numerator, denominator);
  },
  write: formatTime,
  equals: (one, other) => compareTimeFractions(one, other) === 0,
  // Hashes the quotient and not the two parts, because 1/2 and 2/4 are equal and need the same
  // hash. Both give 0.5.
  hash: ({ numerator, denominator }) => realHash(Number(numerator) / Number(denominator)),
  text: formatTime,
};
