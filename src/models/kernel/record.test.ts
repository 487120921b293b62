/*
 * Checks records end to end: values are made, written to JSON text, parsed, read back and
 * compared. Most cases share two declarations. `Calibration` is small and has three required
 * fields, while `Sample` combines old keys, initial values, collections, a nested record and a
 * reference to itself. The remaining tests cover single kinds such as unions, distinct lists and
 * enums, partly with declarations of their own.
 */
import { expect, test } from 'vitest';
import type { Codec } from './codecs.ts';
import { bool, dateTime, integer, lazy, longInteger, nullable, real, text } from './codecs.ts';
import { distinctList, list, map, set } from './collections.ts';
import { formatJson, parseJson } from './json.ts';
import type { Shape } from './record.ts';
import { change, optional, record, withDefault, withKey } from './record.ts';
import { union, wireName } from './union.ts';
import type { MemberOf } from './wireEnum.ts';
import { wireEnum } from './wireEnum.ts';

/**
 * Each member is paired with its text in JSON. The fallback makes unknown input read as `none`
 * instead of throwing.
 */
const Side = wireEnum('Side', { none: '', left: 'Left' }, { fallback: 'none' });
type Side = MemberOf<typeof Side>;

const calibrationFields = {
  updatedAt: text,
  targetBaseWeight: optional(real),
  targetRepCount: integer,
  movementId: text,
};
interface Calibration extends Shape<typeof calibrationFields> {}
const Calibration = record<Calibration>('Calibration', calibrationFields);

/**
 * The first key, `ID`, is the one written, and `oldId` is only read. `inner` needs `lazy` because
 * `Sample` isn't initialized yet when this object is evaluated.
 */
const sampleFields = {
  id: withKey(['ID', 'oldId'], text),
  hint: withDefault(optional(text), 'none'),
  isNew: withDefault(bool, false),
  calibration: optional(Calibration),
  names: list(text),
  bySide: optional(map(Side, nullable(integer))),
  sides: optional(set(Side)),
  friends: optional(distinctList(Calibration)),
  facebookId: optional(longInteger),
  at: optional(dateTime),
  inner: optional(list(lazy('Sample', (): Codec<Sample> => Sample))),
};
interface Sample extends Shape<typeof sampleFields> {}
/**
 * Naming `hint` and `isNew` here lets callers of `make` omit them. The declaration alone doesn't
 * tell the compiler.
 */
const Sample = record<Sample, 'hint' | 'isNew'>('Sample', sampleFields);

/**
 * Just the required fields, so that cases can add or override one by spreading.
 */
const calibration = { updatedAt: 'today', targetRepCount: 8, movementId: 'm' };

test('record writes and reads fields of all types without loss', () => {
  const full = Sample.make({
    id: 'a',
    calibration: Calibration.make({ ...calibration, targetBaseWeight: Infinity }),
    names: ['x', '', '\u00017'],
    bySide: new Map([
      ['left', 3],
      ['none', null],
    ]),
    sides: new Set(['left']),
    friends: [Calibration.make(calibration)],
    facebookId: '12345678901234567',
    at: dateTime.read('2024-03-05T08:30:00.000001+01:00'),
    inner: [Sample.make({ id: 'b' })],
  });
  // `formatJson` and `parseJson` belong together: the first turns the marked id into bare digits,
  // the second marks it again before a number could round it.
  const json = formatJson(Sample.write(full));
  expect(json).toContain('"facebookId":12345678901234567,');
  expect(json).toContain('"at":"2024-03-05T07:30:00.000001Z"');
  const back = Sample.read(parseJson(json));
  expect(back).toEqual(full);
  // `toEqual` treats undefined and missing properties alike, so the record's own comparison and
  // hash are checked as well.
  expect(Sample.equals(back, full)).toBe(true);
  expect(Sample.hash(back)).toBe(Sample.hash(full));
});

test.each([
  [{}, '{"updatedAt":"today","targetRepCount":8,"movementId":"m"}'],
  [
    { targetBaseWeight: 5 },
    '{"updatedAt":"today","targetRepCount":8,"movementId":"m","targetBaseWeight":5}',
  ],
])('record with %j writes required fields first, and leaves out undefined ones', (more, json) => {
  // Comparing text rather than objects also checks the key order: `targetBaseWeight` is declared
  // second but written last.
  expect(formatJson(Calibration.write(Calibration.make({ ...calibration, ...more })))).toBe(json);
});

test('record writes an optional field with an initial value after the required fields', () => {
  // `hint` comes last because `withDefault` keeps the field optional for writing, although it
  // always has a value.
  expect(formatJson(Sample.write(Sample.make({ id: 'a' })))).toBe(
    '{"ID":"a","isNew":false,"names":[],"hint":"none"}',
  );
});

test('record reads null as undefined, ignores unknown keys, and accepts old keys', () => {
  // A null is skipped like a missing key, so `isNew` gets its initial value false and
  // `calibration` stays undefined.
  const value = Sample.read({ oldId: 'a', isNew: null, calibration: null, $: 'Other' });
  expect(value).toEqual(Sample.make({ id: 'a' }));
  expect(value.names).toEqual([]);
});

test('record ignores an old key if the JSON also has the current one', () => {
  // Both orders matter, because reading follows the keys of the JSON: the old key is skipped if a
  // value is already set, and the current key overwrites one that came from the old key.
  expect(Sample.read({ ID: 'new', oldId: 'old' }).id).toBe('new');
  expect(Sample.read({ oldId: 'old', ID: 'new' }).id).toBe('new');
});

test.each([
  [
    { updatedAt: 'x' },
    'Tried to construct class "Calibration" with null for non-nullable field "targetRepCount".',
  ],
  [{ ...calibration, targetRepCount: 3.5 }, "Deserializing to 'integer' failed"],
  [[], 'unexpected list'],
])('record throws an error with the reason when it reads %j', (json, reason) => {
  // Matches part of the message, since each enclosing type puts its own text in front of the
  // cause.
  expect(() => Calibration.read(json)).toThrow(reason);
});

test('record reports a missing nested record before any other missing field', () => {
  // `id` is declared first and is missing too, but it is only noted until the loop over the fields
  // ends. Creating the default `calibration` throws at once.
  const outer = record<{ id: string; calibration: Calibration }>('Outer', {
    id: text,
    calibration: Calibration,
  });
  expect(() => outer.read({})).toThrow(
    'Tried to build class "Outer" but nested builder for field "calibration" threw: Tried to construct class "Calibration" with null for non-nullable field "updatedAt".',
  );
});

test('change keeps unchanged fields, and returns the same value if nothing differs', () => {
  const value = Sample.make({ id: 'a', names: ['x'] });
  // The same object, not just an equal one, so callers can detect a change by identity.
  expect(change(value, { id: 'a' })).toBe(value);
  const changed = change(value, { id: 'b' });
  expect(changed.names).toBe(value.names);
  expect(Sample.equals(changed, value)).toBe(false);
});

test('distinctList removes equal records, and ignores their order when it compares', () => {
  const [one, other] = ['m1', 'm2'].map((movementId) =>
    Calibration.make({ ...calibration, movementId }),
  );
  const kind = distinctList(Calibration);
  // Reading creates a new object for each entry, so the repeated record can only be recognized by
  // its content.
  const read = kind.read([one, other, one].map((value) => Calibration.write(value!)));
  expect(read).toHaveLength(2);
  expect(kind.equals(read, [other!, one!])).toBe(true);
});

test('union writes the name of the record type, and requires it to read', () => {
  const totalFields = { $: wireName('Total'), total: optional(integer) };
  interface Total extends Shape<typeof totalFields> {}
  const Total = record<Total, '$'>('Total', totalFields);
  const Statistic = union<Total>('Statistic', { Total });
  const value = Total.make({ total: 3 });
  // Compares entries instead of an object to check that `$` is written first.
  expect(Object.entries(Statistic.write(value) as object)).toEqual([
    ['$', 'Total'],
    ['total', 3],
  ]);
  expect(Statistic.read({ $: 'Total', total: 3 })).toEqual(value);
  expect(() => Statistic.read({ total: 3 })).toThrow('unknown type');
});

test('record.text lists all defined fields, indented by depth', () => {
  // Unset fields such as `at` are left out of the text, while the empty list is defined and
  // appears as `[]`.
  const value = Sample.make({ id: 'a', calibration: Calibration.make(calibration) });
  expect(Sample.text(value)).toBe(
    [
      'Sample {',
      '  id=a,',
      '  hint=none,',
      '  isNew=false,',
      '  calibration=Calibration {',
      '    updatedAt=today,',
      '    targetRepCount=8,',
      '    movementId=m,',
      '  },',
      '  names=[],',
      '}',
    ].join('\n'),
  );
});

test.each([
  ['Left', 'left'],
  ['left', 'left'],
  ['LEFT', 'none'],
  ['', 'none'],
  [7, 'none'],
  [['left'], 'none'],
])('wireEnum with a fallback reads %j as %s', (wire, member) => {
  // Both the JSON text and the member name are accepted, but case matters, and a list holding a
  // valid name is not unwrapped.
  expect(Side.read(wire)).toBe(member);
});

test('wireEnum without a fallback throws for an unknown value', () => {
  // An empty string is a declared value here, so it must not be treated as unknown.
  const Gender = wireEnum('Gender', { male: 'MALE', preferNotToSay: '' });
  expect(Gender.read('')).toBe('preferNotToSay');
  expect(() => Gender.read('Male')).toThrow('Male');
  expect(() => Gender.read(0)).toThrow('Gender');
});
