/*
 * Checks which facts appear in the line for a workout or program, in which order, and that missing
 * ones leave no stray bullet behind.
 */
import { expect, test } from 'vitest';
import { workoutFactsLine } from './workoutFacts.ts';

// With `workoutsPerWeek`, the goal comes before the level; without it, the level comes first.
// Weeks alone don't make a schedule, so the third row falls back to the minutes. The durations 25,
// 30, 20 are unsorted to show that the range comes from the minimum and maximum, and two equal
// durations give a single number. The row with a blank, "other", "none" and 0 must give an empty
// line.
test.each([
  [
    { minutes: 30, targetArea: 'full', goal: 'Get Lean', level: 'intermediate' },
    '30 Min • Full • Intermediate • Get Lean',
  ],
  [
    { weeks: 4, workoutsPerWeek: 3, goal: 'Get Lean', level: 'custom' },
    '3x/4 weeks • Get Lean • Custom Levels',
  ],
  [{ weeks: 4, minutes: 20 }, '20 Min'],
  [{ level: 'beginner', workoutMinutes: [25, 30, 20] }, 'Beginner • 20-30 min'],
  [{ workoutMinutes: [30, 30] }, '30 min'],
  [{ leading: ' ', targetArea: 'other', level: 'none', workoutNumber: 0 }, ''],
  [{ leading: 'Coach Joe', workoutNumber: 3 }, 'Coach Joe • Workout 3'],
] as const)('workoutFactsLine of %j is "%s"', (facts, line) => {
  // The line has a no-break space before each bullet. It is replaced here so that the expected
  // texts can be written with ordinary spaces, which look the same in an editor but aren't equal
  // in a comparison.
  expect(workoutFactsLine(facts).replaceAll('\u00a0', ' ')).toBe(line);
});
