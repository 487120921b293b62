import type { HeartRateValue } from '#models/activity/heartRate.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { minutes } from '#models/kernel/dateTime.ts';

interface Block {
  readonly start: DateTime;
  readonly end: DateTime;
}

/** Minimum time before the first set or after the last one to count as a separate block. */
const LONG = minutes(1);

/** Returns the blocks of a workout without gaps, from its start to its end. */
export function workoutBlocks(history: WorkoutHistory): readonly Block[] {
  const { utcTimestamp: start, endTime: end, movementSets = [] } = history;
  if (end === undefined) return [];
  if (movementSets.length === 0) return [{ start, end }];
  const timed = movementSets
    .flatMap(({ sets = [] }) => sets)
    .filter(({ duration = 0 }) => duration >= 1);
  if (timed.length === 0) return [];
  const hasLeadIn = (timed[0]!.beginTime ?? start) - start >= LONG;
  const hasTail = end - (timed.at(-1)!.endTime ?? end) >= LONG;

  const blocks: Block[] = [];
  const endBlock = (at: DateTime) => blocks.push({ start: blocks.at(-1)?.end ?? start, end: at });
  let current = hasLeadIn ? 0 : 1;
  for (const { blockNumber = 0, sets = [] } of movementSets) {
    const begin = sets.find(({ beginTime }) => beginTime !== undefined)?.beginTime;
    if (blockNumber <= current || begin === undefined) continue;
    endBlock(begin);
    current = blockNumber;
  }
  const lastSet = movementSets.at(-1)!.sets?.findLast(({ endTime }) => endTime !== undefined);
  if (hasTail && lastSet) endBlock(lastSet.endTime!);
  if (end > (blocks.at(-1)?.end ?? start)) endBlock(end);
  return blocks;
}

/**
 * Returns the heart rates since the start of the workout. If a moment has several values, only the
 * last one is kept.
 */
export const samplesSince = (
  samples: readonly HeartRateValue[],
  start: DateTime,
): readonly HeartRateValue[] => [
  ...new Map(
    samples
      .filter(({ timestamp }) => timestamp >= start)
      .map((sample) => [sample.timestamp, sample]),
  ).values(),
];

export interface ZoneTime {
  readonly zone: number;
  /** Time in the zone, in microseconds. */
  readonly time: number;
}

/**
 * Returns the time in each heart-rate zone, starting with the highest zone. A value of 0 means that
 * the monitor had no signal.
 */
export function zoneTimes(
  samples: readonly HeartRateValue[],
  boundaries: readonly number[],
  end: DateTime,
): readonly ZoneTime[] {
  const highest = Math.max(boundaries.length - 1, 0);
  const times = new Map<number, number>();
  samples.forEach(({ timestamp, heartRate }, index) => {
    if (heartRate === 0) return;
    const found = boundaries.findIndex((boundary) => boundary >= heartRate);
    const zone = Math.min(Math.max(found < 0 ? highest : found, 1), highest);
    const until = Math.min(samples[index + 1]?.timestamp ?? end, end);
    times.set(zone, (times.get(zone) ?? 0) + Math.max(until - timestamp, 0));
  });
  return Array.from({ length: highest }, (_, index) => {
    const zone = highest - index;
    return { zone, time: times.get(zone) ?? 0 };
  });
}
