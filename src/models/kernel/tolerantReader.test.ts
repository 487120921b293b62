/*
 * Checks that reading damaged JSON inside `readTolerantly` yields the valid rest and one report
 * for each skipped part, while the same read outside it throws. Two small records, nested as a
 * workout with rounds, supply the required fields, optional fields and lists to damage. The second
 * table holds cases in which even a tolerant read has nothing usable to return.
 */
import { expect, test } from 'vitest';
import type { Codec } from './codecs.ts';
import { integer, text } from './codecs.ts';
import { list, map } from './collections.ts';
import type { Shape } from './record.ts';
import { optional, record } from './record.ts';
import { readTolerantly } from './tolerantReader.ts';
import type { MemberOf } from './wireEnum.ts';
import { wireEnum } from './wireEnum.ts';

const Level = wireEnum('Level', { easy: 'EASY', hard: 'HARD' });
type Level = MemberOf<typeof Level>;

/**
 * `reps` is required and `level` is optional, so a bad `level` costs one field but a bad `reps`
 * costs the whole round.
 */
const roundFields = { reps: integer, level: optional(Level) };
interface Round extends Shape<typeof roundFields> {}
const Round = record<Round>('Round', roundFields);

const workoutFields = { id: text, sets: list(Round), levels: optional(list(Level)) };
interface Workout extends Shape<typeof workoutFields> {}
const Workout = record<Workout>('Workout', workoutFields);

const workout = (...sets: readonly Round[]) => Workout.make({ id: 'w', sets });

test.each<[string, Codec<unknown>, unknown, unknown, number]>([
  [
    'ignores an unknown enumeration value',
    Round,
    { reps: 8, level: 'ODD' },
    Round.make({ reps: 8 }),
    1,
  ],
  [
    'skips only the invalid entries of nested lists',
    list(Workout),
    [{ id: 'w', sets: [{ reps: 8 }, { reps: 'many' }] }, { sets: [] }],
    [workout(Round.make({ reps: 8 }))],
    2,
  ],
  ['can skip all entries of a nested list', Workout, { id: 'w', sets: [{}] }, workout(), 1],
  ['skips an invalid map entry', map(text, integer), { a: 1, b: 'two' }, new Map([['a', 1]]), 1],
])('readTolerantly %s, and reports each failure', (_what, kind, json, value, failureCount) => {
  const failures: unknown[] = [];
  // Must read the very object that is passed to `readTolerantly` below, because `isReadable`
  // recognizes the outermost list by identity.
  const read = () => kind.read(json);
  expect(readTolerantly(json, (failure) => failures.push(failure), read)).toEqual(value);
  expect(failures).toHaveLength(failureCount);
  // By now `readTolerantly` has restored the previous state, so the same read skips nothing.
  expect(read).toThrow('Deserializing');
});

test.each<[string, Codec<unknown>, unknown]>([
  ['an invalid required field', Round, { reps: 'many' }],
  ['a list without a valid entry', list(Round), [{}, { reps: 'many' }]],
])('readTolerantly throws for %s', (_what, kind, json) => {
  expect(() =>
    readTolerantly(
      json,
      () => {},
      () => kind.read(json),
    ),
  ).toThrow('Deserializing');
});
