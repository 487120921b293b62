/*
 * Checks the time shown for a set before, during and after its goal section, in the format that
 * members see.
 */
import { expect, test } from 'vitest';
import { formatEffortTime } from '#l10n/format.ts';
import { seconds } from '#models/kernel/dateTime.ts';
import { Section } from '#models/player/section.ts';
import { timeFraction } from '#models/player/timeFraction.ts';
import { goalTimeOf } from './HeadsUpDisplay.tsx';

/**
 * The denominator of 1 makes the bounds whole seconds.
 */
const section = (end: number, intValue?: number) =>
  Section.make({
    id: 's',
    name: 'durationGoal',
    start: timeFraction(0n, 1n),
    end: timeFraction(BigInt(end), 1n),
    intValue,
  });

// At 0.1 s, 59.9 s are left and the text is ":59", so fractions are cut off. The end still belongs
// to the set: 60 gives ":00", and 61 falls back to the prescribed time or to nothing.
test.each([
  { at: 15, goal: section(90), text: '1:15' },
  { at: 0.1, goal: section(60), text: ':59' },
  { at: 60, goal: section(60), text: ':00' },
  { at: 61, goal: section(60), prescribed: section(90, 40), text: ':40' },
  { at: 61, goal: section(60), text: undefined },
  { at: 0, prescribed: section(90, 60), text: '1:00' },
])('goalTimeOf returns $text at $at s', ({ at, goal, prescribed, text }) => {
  const time = goalTimeOf(goal, prescribed, seconds(at));
  expect(time === undefined ? undefined : formatEffortTime(time / seconds(1))).toBe(text);
});
