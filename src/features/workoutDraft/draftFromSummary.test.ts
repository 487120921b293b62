/*
 * Covers `setsFromPerformed` with one free lift that combines a warm-up, an unknown movement, a
 * movement with fewer sets, and a block number of 0.
 */
import { expect, test } from 'vitest';
import { Movement, OnMachineInfo } from '#models/catalogue/movement.ts';
import { MovementSet } from '#models/catalogue/movementSet.ts';
import { setsFromPerformed } from './draftFromSummary.ts';

const squat = Movement.make({ id: 'squat', name: 'Squat', onMachine: true, countReps: true });
/**
 * `countReps` is still true from the squat, so it is the resistance type that leaves the reps
 * undefined.
 */
const rowing = Movement.make({
  ...squat,
  id: 'rowing',
  onMachineInfo: OnMachineInfo.make({ resistanceType: 'zephyn' }),
});
const movements = new Map([squat, rowing].map((one) => [one.id, one]));

test('setsFromPerformed creates a workout from a free lift, with the same number of sets for each movement', () => {
  // Each set has an eccentric weight, yet the rowing sets are expected without the eccentric mode.
  const done = (repCount: number, more = {}) =>
    MovementSet.make({ repCount, eccWeight: 5, ...more });
  // The movement `gone` isn't in the map. It is skipped before groups are numbered, so rowing gets
  // group 2.
  const sets = setsFromPerformed(
    [
      { movementId: 'squat', blockNumber: 0, sets: [done(12, { warmUp: true }), done(8)] },
      { movementId: 'gone', blockNumber: 0, sets: [done(3)] },
      { movementId: 'rowing', blockNumber: 0, sets: [done(40, { durationGoal: 60 })] },
    ],
    movements,
  );
  const counted = { movementId: 'squat', setGroup: 1, eccentric: true };
  const timed = {
    movementId: 'rowing',
    setGroup: 2,
    prescribedReps: undefined,
    prescribedDuration: 60,
    prescribedResistanceLevel: 5,
    eccentric: false,
  };
  expect(sets).toMatchObject([
    { ...counted, blockNumber: 1, prescribedReps: 12, weightPercentage: 60 },
    timed,
    { ...counted, repetition: 2, prescribedReps: 8, weightPercentage: 100 },
    timed,
  ]);
});
