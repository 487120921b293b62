/*
 * Checks which parts `hudParts` returns for a message from the trainer. Each part is flattened
 * into one string, so a row of the table reads much like the display.
 */
import { expect, test } from 'vitest';
import type { P2PHudStateMessage } from '#models/devices/trainerLink.ts';
import { hudParts } from './trainerHud.ts';

/**
 * Each row changes only the fields it names. Unchanged, this state gives a single part with the
 * remaining time.
 */
const nothingYet: P2PHudStateMessage = {
  repsCompleted: 0,
  timelineRepGoal: 0,
  isTwoSided: false,
  isFirstSide: false,
  secondsLeft: 0,
  progressLeft: 0,
  circularCountdown: false,
  countReps: false,
};
const reps = { countReps: true, repsCompleted: 7 };

test.each<[string, Partial<P2PHudStateMessage>, readonly string[]]>([
  ['dots before the first rep', { countReps: true, timelineRepGoal: 12 }, ['... / 12 Reps']],
  ['reps', reps, ['7 Reps']],
  ['the first side', { ...reps, isTwoSided: true, isFirstSide: true }, ['7 Side 1 Reps']],
  ['the second side', { ...reps, isTwoSided: true }, ['7 Side 2 Reps']],
  ['reps and the remaining time', { ...reps, secondsLeft: 30 }, ['7 Reps', ':30 secs']],
  [
    'the remaining time in a ring',
    { ...reps, circularCountdown: true, progressLeft: 0.4 },
    ['7 Reps', '(0.4) secs'],
  ],
  ['a time for each side', { secondsLeft: 45, isTwoSided: true }, [':45 Sec Each Side']],
  ['more than a minute', { secondsLeft: 75 }, ['1:15 secs']],
  ['only a ring', { circularCountdown: true, isTwoSided: true }, ['(0) secs']],
])('hudParts shows %s', (_name, changes, expected) => {
  // The order is dots, ring, figure, goal, label, and `filter` drops the absent ones. The ring is
  // compared with undefined because a share of 0 must still appear, as "(0)".
  const shown = hudParts({ ...nothingYet, ...changes }).map((part) =>
    [
      part.isWaiting && '...',
      part.ring !== undefined && `(${part.ring})`,
      part.figure,
      part.goal,
      part.label,
    ]
      .filter(Boolean)
      .join(' '),
  );
  expect(shown).toEqual(expected);
});
