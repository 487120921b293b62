import type { DateTime } from '../kernel/dateTime.ts';
import { between, minutes } from '../kernel/dateTime.ts';
import type { HeartRateValue } from './heartRate.ts';
import type { WorkoutHistory } from './workoutHistory.ts';

// What a chart of the heart rate during a workout needs.

/** When a block of a workout was done. Before the first and after the last it has no number. */
export interface WorkoutHistoryBlock {
  readonly start: DateTime;
  readonly end: DateTime;
  readonly blockNumber?: number | undefined;
}

/** The samples taken during the workout, one for each moment: the last that was sent. */
export function cleanHeartRateSamples(
  samples: readonly HeartRateValue[],
  { utcTimestamp }: WorkoutHistory,
): readonly HeartRateValue[] {
  const taken = samples.filter(
    ({ timestamp, heartRate }) => timestamp >= utcTimestamp && heartRate > 0,
  );
  return [...new Map(taken.map((sample) => [sample.timestamp, sample])).values()];
}

/** Shorter pauses before the first set and after the last belong to the blocks of these sets. */
const isLong = (from: DateTime, to: DateTime): boolean => between(from, to) >= minutes(1);

/** The blocks of a workout, one after the other; none if it never ended or no set took any time. */
export function computeWorkoutHistoryBlocks(
  history: WorkoutHistory,
): readonly WorkoutHistoryBlock[] | undefined {
  const { utcTimestamp: start, endTime: end, movementSets: movements } = history;
  if (end === undefined) return undefined;
  if (movements === undefined) return [{ start, end }];
  const sets = movements.flatMap((movement) => movement.sets ?? []);
  const timedSets = sets.filter(({ duration = 0 }) => duration > 0);
  if (timedSets.length === 0) return undefined;

  const blocks: WorkoutHistoryBlock[] = [];
  let blockStart = start;
  let blockNumber = isLong(start, timedSets[0]?.beginTime ?? start) ? undefined : 1;
  const endBlock = (at: DateTime, nextNumber?: number) => {
    blocks.push({ start: blockStart, end: at, blockNumber });
    [blockStart, blockNumber] = [at, nextNumber];
  };

  for (const movement of movements) {
    const begun = movement.sets?.find(({ beginTime }) => beginTime !== undefined)?.beginTime;
    const number = movement.blockNumber ?? 0;
    if (begun !== undefined && number > (blockNumber ?? 0)) endBlock(begun, number);
  }
  const lastSetEnd = timedSets.at(-1)?.endTime ?? end;
  if (isLong(lastSetEnd, end)) endBlock(lastSetEnd);
  endBlock(end);
  return blocks;
}
