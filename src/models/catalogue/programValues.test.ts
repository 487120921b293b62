/*
 * Checks which list supplies a program's workout ids and how a workout's position is found. The
 * tables of cases cover the order of preference, empty lists and workouts that the program doesn't
 * list.
 */
import { expect, test } from 'vitest';
import { Program, ProgramWorkout } from './program.ts';
import { effectiveWorkoutIds, programWorkoutNumber } from './programValues.ts';
import { Workout } from './workout.ts';

/**
 * The second workout has no id, so it must vanish from the result and not leave an undefined
 * entry.
 */
const workouts = [Workout.make({ id: 'inside' }), Workout.make({})];
/**
 * `as const` keeps `level` as the literal 'all'; widened to string, it wouldn't fit the enum's
 * member type.
 */
const slot = { id: 's', programId: 'p', level: 'all', workoutNumber: 1, duration: 60 } as const;
const programWorkouts = [ProgramWorkout.make({ ...slot, workoutId: 'slot' })];

test.each<[Partial<Program>, readonly string[]]>([
  [{ workoutIds: ['b', 'a'], workouts, programWorkouts }, ['b', 'a']],
  [{ workoutIds: [], workouts, programWorkouts }, ['inside']],
  [{ workouts: [Workout.make({})], programWorkouts }, ['slot']],
  [{}, []],
])('effectiveWorkoutIds returns the ids from the first list that has any', (known, ids) => {
  // These are the required fields of `Program`; the lists under test come from `known`, which is
  // spread last.
  const program = Program.make({
    id: 'p',
    name: '',
    description: '',
    workoutsPerWeek: 3,
    weeks: 4,
    publishState: 'published',
    level: 'all',
    ...known,
  });
  expect(effectiveWorkoutIds(program)).toEqual(ids);
});

const listed = [1, 2].map((programDay) => Workout.make({ programWeek: 1, programDay }));

test.each([
  [{ workoutNumber: 7 }, listed, 7],
  [{ programWeek: 1, programDay: 2 }, listed, 2],
  [{ programWeek: 2, programDay: 2 }, listed, 0],
  [{}, undefined, 1],
])(
  'programWorkoutNumber returns the position of %o in its program',
  (workout, workouts, number) => {
    // The cast is enough because `programWorkoutNumber` reads only `workouts` from the program.
    const program = { workouts } as Program;
    // Week 1, day 2 is at index 1 and gives 2. Week 2 isn't found, so -1 + 1 gives 0. An explicit
    // `workoutNumber` of 7 wins without a search.
    expect(programWorkoutNumber(Workout.make(workout), program)).toBe(number);
  },
);
