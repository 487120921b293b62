import { expect, test } from 'vitest';
import type { BlockMovement } from '#models/builder/blocks.ts';
import { Movement, OnMachineInfo } from '#models/catalogue/movement.ts';
import { MovementSet } from '#models/catalogue/movementSet.ts';
import { describeMovementSets, prescribedSetsText } from './setTexts.ts';

const plain: BlockMovement = {
  movementId: 'row',
  numReps: [],
  numSecs: [],
  isTwoSided: false,
  hasWarmUpSet: false,
};

test.each<[Partial<BlockMovement>, string]>([
  [{}, ''],
  [{ numReps: [12], numSecs: [30] }, '12 Reps'],
  [{ numSecs: [90], isTwoSided: true }, '1 min 30 secs per side'],
  [{ numSecs: [30, 45], hasWarmUpSet: true }, '30 / 45 secs | Warm-Up'],
  [{ numReps: [1, 2, 3, 4, 5, 6, 7, 8] }, '1 / 2 / 3 / 4 / 5 / 6… Reps'],
  [{ numReps: [8], isTwoSided: true, movementSide: 'right' }, '8 Reps on right side'],
  [{ numReps: [10, 10, 8], dropSet: true }, '10 / 10 Reps / Drop Set - Lift to Failure'],
  [{ numReps: [8], dropSet: true }, 'Drop Set - Lift to Failure'],
])('prescribedSetsText of %o is "%s"', (changes, text) => {
  expect(prescribedSetsText({ ...plain, ...changes })).toBe(text);
});

const spring = Movement.make({
  id: 'row',
  name: 'Row',
  onMachine: true,
  countReps: true,
  onMachineInfo: OnMachineInfo.make({ resistanceType: 'spring' }),
});
const level = { resistanceLevel: 4, duration: 30 };

test.each<['linear' | 'other', readonly Partial<MovementSet>[], Movement | undefined, string]>([
  ['other', [], undefined, 'No sets'],
  ['other', [{ duration: 45 }], undefined, '1 set, 45 seconds'],
  [
    'other',
    [
      { repCount: 10, weight: 40.7 },
      { repCount: 8, weight: 45 },
    ],
    undefined,
    '2 sets, 10 / 8 reps, 45 lbs max',
  ],
  ['other', [{}, { repCount: 10, weight: 45 }], undefined, '1 set, 10 reps, 45 lbs max'],
  [
    'other',
    [{ offMachineModifiedWeight: 20, offMachineModifiedRepCount: 6, weight: 15 }],
    undefined,
    '1 set, 6 reps, 20 lbs max',
  ],
  [
    'linear',
    [{ repCount: 9, duration: 28, durationGoal: 30, weight: 12 }],
    undefined,
    '1 set, 28/30 secs, 12 lbs max',
  ],
  ['linear', [{ duration: 75 }, { duration: 20 }], undefined, '2 sets, 1 min 15 secs'],
  ['linear', [{ ...level, durationGoal: 45 }], spring, '1 set, 30/45 secs, level 4'],
  ['other', [{ ...level, durationGoal: 90 }], spring, '1 set, 30 secs/1 min 30 secs, level 4'],
  ['other', [{ repCount: 5, weight: 9 }], spring, '1 set, 5 reps, 9 lbs max'],
])(
  'describeMovementSets describes sets in a workout of type %s: %o',
  (type, sets, movement, text) => {
    const done = sets.map((set) => MovementSet.make(set));
    expect(describeMovementSets(type, done, movement)).toBe(text);
  },
);
