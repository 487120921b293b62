/*
 * Checks the texts for the results of a workout and for its coach, with cases at the limits where
 * the wording changes.
 */
import { expect, test } from 'vitest';
import { WorkoutActivityCard } from '#models/activity/workoutHistory.ts';
import { Coach } from '#models/catalogue/coach.ts';
import { activityFigures } from './activityFigures.ts';
import { coachLine } from './coachLine.ts';

// Work changes its unit at 1,000 J, and 3,725 seconds are 1 hour, 2 minutes and 5 seconds.
test.each([
  [{ totalVolume: 12_345.6, totalWork: 1_000 }, ['12,346 lbs', '1 kJ']],
  [{ totalVolume: 0, totalWork: 999 }, ['999 J']],
  [{ totalDuration: 3_725 }, ['1:02:05']],
])('activityFigures of %j are %j', (figures, values) => {
  const card = WorkoutActivityCard.make(figures);
  expect(activityFigures(card).map(({ value }) => value)).toEqual(values);
});

// "Joe" occurs twice in the list, so the general wording is used.
test.each([
  ['Mara (Guest)', 'Mara'],
  ['Joe', 'Coach Joe'],
  ['Nobody', undefined],
  ['Mara, Joe and Ada', 'Mara, Joe and Ada'],
  [undefined, undefined],
])('coachLine for %s is %s', (name, line) => {
  const coaches = ['Mara (Guest)', 'Joe', 'Joe'].map((one, index) =>
    Coach.make({ id: String(index), name: one }),
  );
  expect(coachLine(name, coaches)).toBe(line);
});
