/*
 * Checks how `buildWorkoutBlocks` turns a flat list of sets into blocks with a row for each
 * movement. Small helpers build the catalogue and the sets from short strings, and the table test
 * writes each row back as text, so that a case shows its input and result side by side. The last
 * two tests look at order, counts and resistance levels, which that text leaves out.
 */
import { expect, test } from 'vitest';
import { Movement, OnMachineInfo } from '../catalogue/movement.ts';
import { WorkoutSet } from '../catalogue/movementSet.ts';
import { buildWorkoutBlocks } from './blocks.ts';

const movement = (id: string, more: Partial<Movement> = {}) =>
  Movement.make({ id, name: id, onMachine: true, countReps: true, ...more });
const movements = new Map(
  [
    movement('squat', {
      onMachineInfo: OnMachineInfo.make({ resistanceType: 'zephyn' }),
    }),
    movement('row', { shortName: 'Row', isTwoSided: true }),
  ].map((one) => [one.id, one]),
);

/**
 * Creates the sets of a group. Each round is a string such as "squat 10" or, for a warm-up, "squat
 * 10 w".
 */
const group = (setGroup: number, ...rounds: readonly string[]) =>
  rounds.map((round, index) => {
    // "row 10" has no third part, so `mark` is undefined and the set isn't a warm-up.
    const [movementId, reps, mark] = round.split(' ');
    return WorkoutSet.make({
      movementId,
      prescribedReps: Number(reps),
      warmUp: mark === 'w',
      setGroup,
      blockNumber: 1,
      repetition: index + 1,
      repetitionTotal: rounds.length,
    });
  });

// Reps come from all rounds, even though only one round decides which rows appear. For "row 12 w"
// and "row 10" that is round 2, the first without a warm-up, yet the row lists 12 and 10. If there
// are only warm-ups, round 1 is used.
test.each([
  ['shows equal reps once', group(1, 'row 10', 'row 10'), ['Row 10']],
  ['lists different reps', group(1, 'row 10', 'row 8'), ['Row 10,8']],
  [
    'includes a warm-up in the row of its movement',
    group(1, 'row 12 w', 'row 10'),
    ['Row 12,10 +w'],
  ],
  [
    'includes two warm-ups in the row of their movement',
    group(1, 'row 9 w', 'row 9 w', 'row 9'),
    ['Row 9 +w'],
  ],
  ['shows a movement that has only warm-ups', group(1, 'row 9 w', 'row 9 w'), ['Row 9 +w']],
  ['shows an unknown movement', group(1, 'dip 9'), ['undefined 9']],
  [
    'returns a row for each group',
    [...group(1, 'row 5'), ...group(2, 'squat 5')],
    ['Row 5', 'squat 5'],
  ],
])('buildWorkoutBlocks %s', (_what, sets, rows) => {
  // The helper puts all sets in block 1, so the first block is the only one.
  const [block] = buildWorkoutBlocks(sets, movements);
  const written = block!.movements.map(
    ({ movement: done, numReps, hasWarmUpSet }) =>
      `${done?.shortName ?? done?.name} ${numReps.join()}${hasWarmUpSet ? ' +w' : ''}`,
  );
  expect(written).toEqual(rows);
});

test('buildWorkoutBlocks sorts movements by set group, and counts the sets without warm-ups', () => {
  // Group 2 is passed first, so the expected order can only come from sorting. Its 3 rounds less 1
  // warm-up leave 2, while the row group has 3 without any, and the higher number becomes
  // `workingSets`.
  const squat = group(2, 'squat 9 w', 'squat 5', 'squat 5');
  const [block] = buildWorkoutBlocks([...squat, ...group(1, 'row 5', 'row 5', 'row 5')], movements);
  expect(block!.movements.map(({ movementId }) => movementId)).toEqual(['row', 'squat']);
  expect(block).toMatchObject({ sets: 3, workingSets: 3 });
});

test('buildWorkoutBlocks returns the rounds and resistance levels of each block', () => {
  const [set] = group(1, 'squat 5');
  // The copy differs in block, total and level, but keeps repetition 1. Its block reports 4 sets
  // because the count comes from `repetitionTotal`, not from the number of sets in the list.
  const sets = [
    set!,
    { ...set!, blockNumber: 7, repetitionTotal: 4, prescribedResistanceLevel: 2 },
  ];
  const [first, second] = buildWorkoutBlocks(sets, movements);
  expect(first).toMatchObject({ number: 1, sets: 1 });
  // The set has no level of its own, so the 5 is the default for a movement with this resistance
  // type.
  expect(first!.movements[0]!.prescribedResistanceLevel).toBe(5);
  expect(second).toMatchObject({ number: 7, sets: 4 });
  expect(second!.movements[0]!.prescribedResistanceLevel).toBe(2);
  expect(buildWorkoutBlocks(undefined, movements)).toEqual([]);
});
