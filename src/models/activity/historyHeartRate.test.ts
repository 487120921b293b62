/*
 * Checks how a workout is cut into blocks for a heart rate chart, and which samples the chart
 * keeps. The helpers build histories from clock times within a single hour, so each case reads as
 * minutes and seconds.
 */
import { expect, test } from 'vitest';
import { MovementSet } from '../catalogue/movementSet.ts';
import type { DateTime } from '../kernel/dateTime.ts';
import { dateTime } from '../kernel/kinds.ts';
import { MovementSummary } from '../progress/movementStatistics.ts';
import { HeartRateValue } from './heartRate.ts';
import { cleanHeartRateSamples, computeWorkoutHistoryBlocks } from './historyHeartRate.ts';
import type { WorkoutHistory } from './workoutHistory.ts';

/** A time of the workout: "10:30" is ten minutes and a half after it began. */
const at = (clock: string): DateTime => dateTime.read(`2024-03-05T08:${clock}Z`);

/**
 * The duration of 30 makes each set count as timed even if its begin or end is unknown.
 */
const movement = (blockNumber: number, begins?: string, ends?: string) =>
  MovementSummary.make({
    movementId: 'm',
    totalVolume: 0,
    blockNumber,
    sets: [
      MovementSet.make({
        duration: 30,
        beginTime: begins === undefined ? undefined : at(begins),
        endTime: ends === undefined ? undefined : at(ends),
      }),
    ],
  });

/**
 * `known` is spread last, so an explicit `endTime: undefined` replaces the default and stands for
 * a workout that never ended.
 */
const historyWith = (known: Partial<WorkoutHistory>) =>
  ({ utcTimestamp: at('00:00'), endTime: at('30:00'), ...known }) as WorkoutHistory;

// In the first case the pauses of 30 and 20 seconds at the edges are under a minute, so no
// unnumbered block appears. In the second they last 90 seconds and two minutes, and each becomes a
// block. The pause between two numbered blocks goes to the earlier one, whatever its length.
test.each<[string, Partial<WorkoutHistory>, unknown]>([
  [
    'short pauses belong to the blocks beside them',
    { movementSets: [movement(1, '00:30', '09:00'), movement(2, '10:00', '29:40')] },
    [
      ['00:00', '10:00', 1],
      ['10:00', '30:00', 2],
    ],
  ],
  [
    'long ones are blocks without a number',
    { movementSets: [movement(1, '01:30', '09:00'), movement(1, '02:30', '28:00')] },
    [
      ['00:00', '01:30', undefined],
      ['01:30', '28:00', 1],
      ['28:00', '30:00', undefined],
    ],
  ],
  [
    'a block begins with the first set whose time is known',
    { movementSets: [movement(1, '00:30'), movement(2), movement(2, '12:00', '29:40')] },
    [
      ['00:00', '12:00', 1],
      ['12:00', '30:00', 2],
    ],
  ],
  ['a workout without movements is one block', {}, [['00:00', '30:00', undefined]]],
  ['one that never ended has none', { endTime: undefined }, undefined],
  ['nor has one without timed sets', { movementSets: [] }, undefined],
])('%s', (_, known, expected) => {
  const blocks = computeWorkoutHistoryBlocks(historyWith(known));
  // Characters 14 to 18 of the ISO text are the minutes and seconds, such as "10:30".
  const clock = (time: DateTime) => dateTime.text(time).slice(14, 19);
  expect(
    blocks?.map(({ start, end, blockNumber }) => [clock(start), clock(end), blockNumber]),
  ).toEqual(expected);
});

test('heart rates count from the start of the workout, once for each moment', () => {
  const samples = [
    ['00:00', 60],
    ['05:00', 0],
    ['06:00', 90],
    ['06:00', 95],
  ].map(([clock, heartRate]) =>
    HeartRateValue.make({ timestamp: at(String(clock)), heartRate: Number(heartRate) }),
  );
  // With the start at 01:00, the sample at 00:00 is too early and the one with rate 0 is dropped.
  // The two at 06:00 share a moment, so the later 95 replaces 90.
  const history = historyWith({ utcTimestamp: at('01:00') });
  expect(cleanHeartRateSamples(samples, history).map(({ heartRate }) => heartRate)).toEqual([95]);
});
