/*
 * Checks the heart-rate and block calculations with small timelines written in seconds. Helpers
 * turn these seconds into the moments that the functions expect, and results are turned back
 * before they are compared. The workout starts at second 0 in the block tests, so the expected
 * numbers can be read as offsets.
 */
import { expect, test } from 'vitest';
import { HeartRateValue } from '#models/activity/heartRate.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { seconds } from '#models/kernel/dateTime.ts';
import { samplesSince, workoutBlocks, zoneTimes } from './heartRateZones.ts';

/**
 * Moments count microseconds, so a duration from zero can serve as one. The double cast only
 * satisfies the type checker.
 */
const at = (second: number) => seconds(second) as number as DateTime;
const sample = (second: number, heartRate: number) =>
  HeartRateValue.make({ timestamp: at(second), heartRate });
const inSeconds = (moment: number) => moment / 1_000_000;

test('zoneTimes counts the time until the next value, up to the end of the workout', () => {
  // The value 40 is below all boundaries and counts for zone 1, from 0 to 10. 130 falls under the
  // boundary 140, zone 3, for 20 seconds. 0 is skipped, so 30 to 50 counts nowhere. 250 is above
  // all boundaries and goes to zone 4, cut off at 60 instead of 99. The last value starts after
  // the end and adds 0.
  const samples = [sample(0, 40), sample(10, 130), sample(30, 0), sample(50, 250), sample(99, 130)];
  const zones = zoneTimes(samples, [80, 100, 120, 140, 160], at(60));
  expect(zones.map(({ zone, time }) => [zone, inSeconds(time)])).toEqual([
    [4, 10],
    [3, 20],
    [2, 0],
    [1, 10],
  ]);
});

test('samplesSince keeps the last value of each moment, and drops values from before the workout', () => {
  // 70 lies before the start at second 1. 80 and 90 share a moment, so the later one in the list
  // wins.
  const samples = [sample(0, 70), sample(5, 80), sample(5, 90)];
  expect(samplesSince(samples, at(1)).map(({ heartRate }) => heartRate)).toEqual([90]);
});

const set = (begin: number, end: number) => ({
  duration: end - begin,
  beginTime: at(begin),
  endTime: at(end),
});
/**
 * The lead-in of 30 seconds is under the one-minute limit and joins block 1. The second test case
 * starts its first set at 90 instead, which gives a block of its own.
 */
const first = { blockNumber: 1, sets: [set(30, 100)] };
const second = { blockNumber: 2, sets: [set(200, 280)] };

test.each([
  [
    'adds short times before and after the sets to the nearest blocks',
    [first, second],
    300,
    [0, 200, 300],
  ],
  [
    'returns separate blocks for a long start and a long end',
    [{ blockNumber: 1, sets: [set(90, 150)] }, second],
    400,
    [0, 90, 200, 280, 400],
  ],
  ['returns one block for a workout without movements', [], 300, [0, 300]],
  ['ignores movements without times', [first, { blockNumber: 2, sets: [{}] }], 120, [0, 120]],
  ['returns nothing if no set has a time', [{ blockNumber: 1, sets: [{}] }], 300, []],
])('workoutBlocks %s', (_, movementSets, end, borders) => {
  const history = { utcTimestamp: at(0), endTime: at(end), movementSets };
  const blocks = workoutBlocks(history as unknown as WorkoutHistory);
  // Flattens the blocks to their borders: the first start, then each end. Two blocks from 0 to 200
  // and 200 to 300 become 0, 200, 300.
  const found = blocks.length > 0 ? [blocks[0]!.start, ...blocks.map((block) => block.end)] : [];
  expect(found.map(inSeconds)).toEqual(borders);
});
