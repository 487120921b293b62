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

/** "squat 10" or "squat 10 w" for each round, w being a warm-up. */
const group = (setGroup: number, ...rounds: readonly string[]) =>
  rounds.map((round, at) => {
    const [movementId, reps, mark] = round.split(' ');
    return WorkoutSet.make({
      movementId,
      prescribedReps: Number(reps),
      warmUp: mark === 'w',
      setGroup,
      blockNumber: 1,
      repetition: at + 1,
      repetitionTotal: rounds.length,
    });
  });

test.each([
  ['equal reps are said once', group(1, 'row 10', 'row 10'), ['Row 10']],
  ['others one by one', group(1, 'row 10', 'row 8'), ['Row 10,8']],
  ['a warm-up is no row of its own', group(1, 'row 12 w', 'row 10'), ['Row 12,10 +w']],
  ['nor are two', group(1, 'row 9 w', 'row 9 w', 'row 9'), ['Row 9 +w']],
  ['nothing but warm-ups still shows', group(1, 'row 9 w', 'row 9 w'), ['Row 9 +w']],
  ['what nobody knows shows, too', group(1, 'dip 9'), ['undefined 9']],
  ['each group has its row', [...group(1, 'row 5'), ...group(2, 'squat 5')], ['Row 5', 'squat 5']],
])('%s', (_what, sets, rows) => {
  const [block] = buildWorkoutBlocks(sets, movements);
  const written = block!.movements.map(
    ({ movement: done, numReps, hasWarmUpSet }) =>
      `${done?.shortName ?? done?.name} ${numReps.join()}${hasWarmUpSet ? ' +w' : ''}`,
  );
  expect(written).toEqual(rows);
});

test('only the movement that begins with a warm-up has a set less, and all keep their order', () => {
  const squat = group(2, 'squat 9 w', 'squat 5', 'squat 5');
  const [block] = buildWorkoutBlocks([...squat, ...group(1, 'row 5', 'row 5', 'row 5')], movements);
  expect(block!.movements.map(({ movementId }) => movementId)).toEqual(['row', 'squat']);
  expect(block).toMatchObject({ sets: 3, workingSets: 3 });
});

test('a block tells its rounds and resistance', () => {
  const [set] = group(1, 'squat 5');
  const sets = [
    set!,
    { ...set!, blockNumber: 7, repetitionTotal: 4, prescribedResistanceLevel: 2 },
  ];
  const [first, second] = buildWorkoutBlocks(sets, movements);
  expect(first).toMatchObject({ number: 1, sets: 1 });
  expect(first!.movements[0]!.prescribedResistanceLevel).toBe(5);
  expect(second).toMatchObject({ number: 7, sets: 4 });
  expect(second!.movements[0]!.prescribedResistanceLevel).toBe(2);
  expect(buildWorkoutBlocks(undefined, movements)).toEqual([]);
});
