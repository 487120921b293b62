/*
 * Checks the conversion between the blocks of a draft and the flat list of sets, in both
 * directions. Small builders turn movements and numbers into drafts. Tables of hand-written cases
 * fix the order in which `toSets` lists the sets, and random drafts go through `toSets` and
 * `fromSets` and must come back equal. The generators only build drafts whose values survive that
 * trip, so a new field or a wider range there has to be restorable from the sets.
 */
import { expect, test } from 'vitest';
import { BlockData, BlockItemData, DraftWorkout } from '#models/builder/draft.ts';
import { Movement } from '#models/catalogue/movement.ts';
import { WorkoutSet } from '#models/catalogue/movementSet.ts';
import { restMovementId } from '#models/catalogue/movementValues.ts';
import { change } from '#models/kernel/record.ts';
import type { Random } from '../../../mock-server/data/random.ts';
import { randomFrom } from '../../../mock-server/data/random.ts';
import { fromSets, toSets } from './draftSets.ts';

const movement = (id: string, countReps = true) =>
  Movement.make({ id, name: id, onMachine: true, countReps });
const [squat, row, plank, rest] = [
  movement('squat'),
  movement('row'),
  movement('plank', false),
  movement(restMovementId, false),
] as const;
const movements = new Map([squat, row, plank, rest].map((one) => [one.id, one]));

const draftOf = (...blocks: readonly (readonly BlockItemData[])[]) =>
  DraftWorkout.make({ blocks: blocks.map((blockItems) => BlockData.make({ blockItems })) });
const reps = (of: Movement, numReps: readonly number[], more: Partial<BlockItemData> = {}) =>
  BlockItemData.make({ id: of.id, movement: of, numReps, ...more });
const pause = (...duration: readonly number[]) =>
  BlockItemData.make({ id: 'rest', movement: rest, duration });

/** Returns the sets in order, as in "squat 10". "*" marks a warm-up. */
const summary = (draft: DraftWorkout) =>
  toSets(draft).map(
    ({ movementId, prescribedReps, prescribedDuration, warmUp }) =>
      `${movementId === restMovementId ? 'rest' : movementId} ${prescribedReps ?? prescribedDuration}${warmUp ? '*' : ''}`,
  );

// In the first case, squat has a warm-up and row has none, so row starts in round 2. Round 1 gives
// only "squat 8*", round 2 "squat 10" and "row 5", round 3 "squat 9" and "row 4".
test.each([
  [
    'puts a warm-up before the rounds of all movements',
    draftOf([reps(squat, [8, 10, 9], { startWithWarmUp: true }), reps(row, [5, 4])]),
    ['squat 8*', 'squat 10', 'row 5', 'squat 9', 'row 4'],
  ],
  [
    'doesn’t count a warm-up as a set of the other movements',
    draftOf([reps(squat, [8, 10], { startWithWarmUp: true }), reps(row, [5, 4])]),
    ['squat 8*', 'squat 10', 'row 5', 'row 4'],
  ],
  [
    'leaves out rests after the last movement',
    draftOf([reps(squat, [10, 9]), pause(30, 30)], [pause(60, 60)]),
    ['squat 10', 'rest 30', 'squat 9'],
  ],
  [
    'leaves a movement with fewer sets out of the last rounds',
    draftOf([reps(squat, [3, 2, 1]), reps(row, [5])]),
    ['squat 3', 'row 5', 'squat 2', 'squat 1'],
  ],
  ['returns nothing if there are only rests', draftOf([pause(30, 30)], []), []],
])('toSets %s', (_what, draft, sets) => expect(summary(draft)).toEqual(sets));

function anyItem(random: Random, movementOfIt: Movement, hasWarmUp: boolean, rounds: number) {
  const isRest = movementOfIt === rest;
  // A rest never starts with a warm-up, even in a block that has one.
  const startWithWarmUp = hasWarmUp && !isRest && random.next() < 0.5;
  // All rounds of a rest share one length. `toSets` leaves out the last round of a rest at the
  // end, and a different value there couldn't be restored.
  const pauseSeconds = random.between(15, 300);
  // The warm-up takes an extra value at the front: 3 rounds need 4 values.
  const values = Array.from({ length: rounds + Number(startWithWarmUp) }, () =>
    isRest ? pauseSeconds : random.between(1, 40),
  );
  // The values have the form that `toItem` returns, such as an empty set for no weight modes and
  // 'none' for no assistance. `dropSet` stays false because a drop set replaces the given reps
  // with fixed ones.
  return BlockItemData.make({
    movement: movementOfIt,
    ...(movementOfIt.countReps ? { numReps: values } : { duration: values }),
    dropSet: false,
    startWithWarmUp,
    weightModes: new Set(random.some(['eccentric', 'chains'] as const, random.between(0, 2))),
    assistanceMode: random.pick(['none', 'spotter', 'burnout']),
    description: random.pick([undefined, 'Slowly']),
    movementSide: random.pick([undefined, 'left', 'both']),
  });
}

function anyBlock(random: Random): readonly BlockItemData[] {
  const [hasWarmUp, rounds] = [random.next() < 0.3, random.between(1, 5)];
  const others = Array.from({ length: random.between(0, 4) }, () =>
    random.pick([squat, row, plank, rest]),
  );
  // Starts with squat because `toSets` drops blocks at the end that have only rests. The other
  // items may repeat a movement, which `setGroup` keeps apart.
  return [squat, ...others].map((one) => anyItem(random, one, hasWarmUp, rounds));
}

// The given reps only determine the number of sets. A drop set has 10 reps in the warm-up and 8 in
// the others, doubled for an alternating movement: 20, 16, 16.
test.each([
  [false, [10, 8, 8]],
  [true, [20, 16, 16]],
])(
  'toSets repeats drop sets for all rounds, and makes the warm-up lighter (alternating: %s)',
  (isAlternating, done) => {
    const lunge = change(squat, { isAlternating });
    const sets = toSets(
      draftOf([reps(lunge, [8, 8, 8], { dropSet: true, startWithWarmUp: true })]),
    );
    expect(sets.map(({ prescribedReps }) => prescribedReps)).toEqual(done);
    expect(sets.map(({ dropSet }) => dropSet)).toEqual([undefined, true, true]);
    expect(sets.map(({ weightPercentage }) => weightPercentage)).toEqual([60, 100, 100]);
  },
);

test('fromSets restores the blocks of a saved workout', () => {
  const random = randomFrom('drafts');
  for (let turn = 0; turn < 300; turn++) {
    const draft = draftOf(...Array.from({ length: random.between(1, 4) }, () => anyBlock(random)));
    // Restored items get random ids, so clear them before the comparison.
    const blocks = fromSets(toSets(draft), movements).map(({ blockItems = [] }) =>
      blockItems.map((item) => change(item, { id: undefined })),
    );
    expect(blocks).toEqual(draft.blocks.map(({ blockItems }) => blockItems));
  }
});

test('toSets keeps the sets of an unknown movement, and numbers them with their block', () => {
  const old = WorkoutSet.make({ movementId: 'gone', prescribedReps: 7, calibration: true });
  // `blockNumber` is 4 on purpose: `toSets` must replace it with the position of the block in the
  // new draft, which is 2.
  const sets = [1, 2].map((round) => ({ ...old, blockNumber: 4, repetition: round, setGroup: 1 }));
  const blocks = fromSets(sets, movements);
  // The squat block comes first and gives a single set, which `slice(1)` skips below.
  const draft = draftOf([reps(squat, [10])], blocks[0]!.blockItems!);
  expect(toSets(draft).slice(1)).toMatchObject([
    { movementId: 'gone', prescribedReps: 7, calibration: true, blockNumber: 2, round: 1 },
    { movementId: 'gone', prescribedReps: 7, calibration: true, blockNumber: 2, round: 2 },
  ]);
});
