import { expect, test } from 'vitest';
import { Program } from '#models/catalogue/program.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { draftFrom, isFull, planOf, programFrom, shownWeeks } from './programPlan.ts';

const program = Program.make({
  id: 'p',
  name: 'Mine',
  description: '',
  weeks: 3,
  workoutsPerWeek: 2,
  publishState: 'draft',
  level: 'custom',
});
const withWorkouts = (count: number) => ({
  ...planOf(program),
  workouts: Array.from({ length: count }, (_, index) => Workout.make({ id: `w${index + 1}` })),
});

test.each([
  [0, [0], false],
  [1, [1], false],
  [4, [2, 2, 0], false],
  [6, [2, 2, 2], true],
  [7, [2, 2, 2], true],
])('shownWeeks divides %i workouts into weeks of %j', (count, weeks, full) => {
  expect(shownWeeks(withWorkouts(count)).map(({ length }) => length)).toEqual(weeks);
  expect(isFull(withWorkouts(count))).toBe(full);
});

test('programFrom leaves out workouts that don’t fit into the weeks', () => {
  const { workouts, programWorkouts } = programFrom(program, withWorkouts(7));
  expect(workouts).toHaveLength(6);
  expect(programWorkouts!.at(-1)).toMatchObject({ workoutId: 'w6', workoutNumber: 6 });
});

test('draftFrom keeps workouts that don’t fit, and shows them when the member adds room', () => {
  const plan = { ...withWorkouts(6), workoutsPerWeek: 1 };
  const reopened = planOf(draftFrom(program, plan));
  expect(shownWeeks(reopened).flat()).toHaveLength(3);
  expect(shownWeeks({ ...reopened, workoutsPerWeek: 2 }).flat()).toHaveLength(6);
});
