/*
 * Checks the text that the figures of a set produce, with tables of partial sets, movements and
 * expected results. Each case joins value and label, so a wrong order or an extra figure fails
 * too.
 */
import { expect, test } from 'vitest';
import type { Movement } from '#models/catalogue/movement.ts';
import { MovementSet } from '#models/catalogue/movementSet.ts';
import { effortFigures, weightFigures } from './setFigures.ts';

/**
 * Fills in just a few fields of a movement, which is why the cast is necessary. By default the
 * reps are counted.
 */
const on = (resistanceType: string, countReps = true) =>
  ({ onMachine: true, countReps, onMachineInfo: { resistanceType } }) as unknown as Movement;
const cable = on('standard');

/**
 * Both fields are present because a set with only one of them isn't treated as modified.
 */
const modified = { offMachineModifiedWeight: 20, offMachineModifiedRepCount: 7 };

// The pairs show what hides a figure or a goal: a drop set loses its goal of 10, and a spring
// movement loses its reps although `countReps` is true.
test.each<[Partial<MovementSet>, Movement | undefined, string]>([
  [{ repCount: 8, repGoal: 10 }, cable, '8/10 Reps'],
  [{ repCount: 8 }, cable, '8 Reps'],
  [{ repCount: 8, repGoal: 10, dropSet: true }, cable, '8 Reps'],
  [{ repGoal: 10 }, undefined, '0/10 Reps'],
  [{ repCount: 8, repGoal: 10, ...modified }, cable, '8/10 Reps, 7/10 Reps'],
  [modified, cable, '7 Reps'],
  [{ repCount: 8, duration: 28, durationGoal: 30 }, cable, '8 Reps, 28/30 secs'],
  [{ repCount: 8, duration: 28, durationGoal: 30 }, on('standard', false), '28/30 secs'],
  [{ repCount: 8, duration: 28, durationGoal: 30 }, on('spring'), '28/30 secs'],
  [{ duration: 28, durationGoal: 30 }, undefined, '28/30 secs'],
])(
  'effortFigures returns the completed reps and seconds of a set with %o',
  (set, movement, expected) => {
    const figures = effortFigures(MovementSet.make(set), movement);
    expect(figures.map(({ value, label }) => `${value} ${label}`).join(', ')).toBe(expected);
  },
);

// Covers rounding, where 40.6 becomes 41, and a set without reps, which has no weight to show.
test.each<[Partial<MovementSet>, Movement | undefined, string]>([
  [{ repCount: 8, weight: 40.6 }, cable, '41 lbs'],
  [{ repCount: 8, weight: 40, ...modified }, cable, '40 lbs, 20 lbs'],
  [{ duration: 30 }, cable, ''],
  [{ resistanceLevel: 3, weight: 40 }, on('spring'), '3 Level'],
])('weightFigures returns the weights or the level of a set with %o', (set, movement, expected) => {
  const figures = weightFigures(MovementSet.make(set), movement);
  expect(figures.map(({ value, label }) => `${value} ${label}`).join(', ')).toBe(expected);
});
