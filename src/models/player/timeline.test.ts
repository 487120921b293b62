/*
 * Checks exact time arithmetic, the order of a timeline's sections, and the order of section
 * events that fall at one moment. Times enter as JSON text such as `(1,2)`, numerator first, and
 * results are compared as text, as numbers or by section id. The small helpers only build input,
 * so each expectation shows what reading, sorting or calculating did to it.
 */
import { expect, test } from 'vitest';
import { Section } from './section.ts';
import type { SectionEvent } from './sectionOrder.ts';
import { compareSectionEvents } from './sectionOrder.ts';
import {
  TimeFraction,
  addTimes,
  compareTimeFractions,
  multiplyTime,
  subtractTimes,
  timeInMicroseconds,
} from './timeFraction.ts';
import { TimelineFull } from './timeline.ts';

const time = (json: string) => TimeFraction.read(json);

// A minus sign moves to the numerator and zero becomes `(0,1)`, but 1/4 + 1/4 stays `(2,4)`. The
// last product lies beyond the integers that a number holds exactly.
test.each([
  [time('(0,7)'), '(0,1)'],
  [time('(3,-4)'), '(-3,4)'],
  [addTimes(time('(1,2)'), time('(1,3)')), '(5,6)'],
  [addTimes(time('(1,4)'), time('(1,4)')), '(2,4)'],
  [subtractTimes(time('(0,1)'), time('(1,3)')), '(-1,3)'],
  [subtractTimes(time('(1,2)'), time('(2,4)')), '(0,1)'],
  [multiplyTime(time('(1001,30000)'), 9_007_199_254_740_991), '(9016206453995731991,30000)'],
])('time fractions are exact, but not reduced: %o is %s', (value, expected) => {
  expect(TimeFraction.write(value)).toBe(expected);
});

test('TimeFraction compares and converts fractions by their value', () => {
  // The exact value is 33,366.67 microseconds, so the rest is cut off and not rounded.
  expect(timeInMicroseconds(time('(1001,30000)'))).toBe(33_366);
  expect(compareTimeFractions(time('(1001,30000)'), time('(2002,60000)'))).toBe(0);
  expect(compareTimeFractions(time('(1,3)'), time('(1,2)'))).toBe(-1);
  // Fractions that compare as equal need the same hash, even if their numerators differ.
  expect(TimeFraction.hash(time('(1,2)'))).toBe(TimeFraction.hash(time('(2,4)')));
  expect(() => time('(1,0)')).toThrow('invalid fraction');
});

const section = (id: string, name: string, start: number, end: number) => ({
  id,
  name,
  start: `(${start},2)`,
  end: `(${end},2)`,
});

test('TimelineFull sorts sections in playing order, and drops unknown ones', () => {
  const { sections } = TimelineFull.read({
    id: 't',
    sections: [
      section('late', 'Rest', 4, 6),
      section('short', 'SortFirst', 0, 2),
      section('b', 'WorkoutSet', 0, 4),
      section('new', 'SomethingNew', 0, 9),
      section('first', 'SortFirst', 0, 4),
      section('a', 'WorkoutSet', 0, 4),
    ],
  });
  // At the same start, the longer section comes first, so `short` follows `b`. At equal times,
  // SortFirst precedes WorkoutSet, and the id decides between `a` and `b`.
  expect(sections?.map(({ id }) => id)).toEqual(['first', 'a', 'b', 'short', 'late']);
  expect(TimelineFull.write(TimelineFull.read({ id: 't' }))).toEqual({ id: 't', sections: [] });
});

test('compareSectionEvents puts ends before starts, and the section that started last ends first', () => {
  // Starts and ends all fall at `(2,2)`, so time alone cannot order them.
  const event = (id: string, name: string, isStart: boolean): SectionEvent => ({
    section: Section.read(isStart ? section(id, name, 2, 4) : section(id, name, 0, 2)),
    isStart,
  });
  const events = [
    event('startSide', 'Side', true),
    event('endSet', 'WorkoutSet', false),
    event('startSet', 'WorkoutSet', true),
    event('endSide', 'Side', false),
  ];
  expect(events.toSorted(compareSectionEvents).map(({ section: { id } }) => id)).toEqual([
    'endSide',
    'endSet',
    'startSet',
    'startSide',
  ]);
});
