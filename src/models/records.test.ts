/*
 * Finds the records and enumerations that the models export, and checks that they survive writing
 * and reading and that their JSON names stay the same. The modules are loaded by pattern, so a new
 * model is covered without being listed here. For each record, `fullRecord` and `sampleOf` call
 * each other to build a sample with its fields set. The names go to a snapshot file, so a change
 * to the JSON shows up as a difference in text.
 */
import { expect, test } from 'vitest';
import { TargetArea } from './catalogue/traits.ts';
import { HealthKitWorkoutType } from './devices/health.ts';
import type { PositionEnum } from './kernel/channel.ts';
import type { Codec } from './kernel/codecs.ts';
import { dateTime } from './kernel/codecs.ts';
import { formatJson, parseJson } from './kernel/json.ts';
import type { RecordKind } from './kernel/record.ts';
import { StatisticWorkouts } from './progress/statistics.ts';

/**
 * Kinds are recognized by their properties, because `declared` also contains exported objects that
 * are neither records nor enumerations.
 */
const isRecord = (kind: object): kind is RecordKind<object> => 'fields' in kind;
const isEnumeration = (kind: object): kind is PositionEnum<string> =>
  'values' in kind && 'read' in kind;

const modules = import.meta.glob<object>(['./**/*.ts', '!./**/*.test.ts'], { eager: true });
/**
 * The key is the name of the export. `sampleOf` looks types up by their own name, so both names
 * must be equal. Functions and strings are left out.
 */
const declared = new Map(
  Object.values(modules).flatMap((module) =>
    Object.entries<unknown>({ ...module }).filter(
      (entry): entry is [string, Codec<unknown>] => typeof entry[1] === 'object',
    ),
  ),
);

/**
 * Grows with each sample, so that neighboring fields get different values and a mix-up between
 * them is noticed.
 */
let count = 0;
const scalars: Readonly<Record<string, () => unknown>> = {
  text: () => `text ${++count}`,
  integer: () => ++count,
  real: () => ++count + 0.5,
  bool: () => true,
  dateTime: () => dateTime.read(`2024-03-05T07:30:00.${++count}Z`),
  // Has more digits than a number can hold exactly, so a conversion to a number on the way would
  // change it.
  longInteger: () => `12345678901234567${++count}`,
  any: () => 'accessory',
  TimeFraction: () => ({ numerator: BigInt(++count), denominator: 30_000n }),
  // A union has no fields of its own, so one of its members represents it.
  Statistic: () => fullRecord(StatisticWorkouts),
};

/**
 * Creates a sample value of a type. The type can also be given by name, such as
 * `map<text, list<User>>`.
 */
function sampleOf(kind: Codec<unknown> | string, inside: readonly string[]): unknown {
  if (typeof kind === 'object') {
    if (isRecord(kind)) return fullRecord(kind, inside);
    // The first member is enough here, because another test covers the others.
    return isEnumeration(kind) ? kind.values[0] : sampleOf(kind.name, inside);
  }
  // The pattern is greedy up to the final bracket, so `map<text, list<User>>` yields the parts
  // `text, list<User>`.
  const [, collection, parts = ''] = /^(list|set|map)<(.+)>$/.exec(kind) ?? [];
  if (collection === 'map') {
    // Only the first comma separates key and value. For `map<ChartGroupType, map<text, Chart>>`,
    // the rest is joined again to `map<text, Chart>`.
    const [key = '', ...value] = parts.split(', ');
    return new Map([[sampleOf(key, inside), sampleOf(value.join(', '), inside)]]);
  }
  if (collection) {
    const element = sampleOf(parts, inside);
    // A set of objects is represented by an array, a set of plain values by a Set.
    return collection === 'list' || typeof element === 'object' ? [element] : new Set([element]);
  }
  // Optional fields are filled, too. `list<text>?` does not match the pattern above, so it loses
  // its question mark here and is then read as a list.
  if (kind.endsWith('?')) return sampleOf(kind.slice(0, -1), inside);
  const known = scalars[kind]?.() ?? declared.get(kind);
  if (known === undefined) throw new Error(`No sample value for "${kind}". Add one to scalars.`);
  // A scalar is already a value, while a declared type still has to be sampled.
  return kind in scalars ? known : sampleOf(known as Codec<unknown>, inside);
}

/** Creates a record in which all fields are set. A record that contains itself is nested once. */
function fullRecord(kind: RecordKind<object>, inside: readonly string[] = []): object {
  // The outer record passes its own name on in `path`, so a record of the same type inside it
  // omits that field, which ends the recursion.
  const fields = kind.fields.filter((field) => !inside.includes(field.kind.name));
  const path = [...inside, kind.name];
  return kind.make(
    Object.fromEntries(fields.map((field) => [field.name, sampleOf(field.kind, path)])),
  );
}

/**
 * Lists the JSON keys of a record, required keys first. Old names, which are only read, follow
 * after "|".
 */
function keyLines(kind: RecordKind<object>): readonly string[] {
  // `$` is listed separately below, and its value is taken from a finished sample.
  const { $: name } = fullRecord(kind) as { readonly $?: string };
  const [optional, required] = [true, false].map((isOptional) =>
    kind.fields
      .filter((field) => field.optional === isOptional)
      .map(({ key, aliases, kind: { name } }) => {
        const keys = [key, ...aliases].join(' | ');
        return `  ${keys}${isOptional ? '?' : ''}: ${name}`;
      }),
  );
  return [...(name === undefined ? [] : [`  $: "${name}"`]), ...required!, ...optional!];
}

/**
 * Yields lines such as `"volumes" volume`, with the JSON text before the app's name.
 */
const textLines = (kind: PositionEnum<string>): readonly string[] =>
  kind.values.map((member) => `  ${JSON.stringify(kind.write(member))} ${member}`);

test('JSON keys and enumeration values match those of the server and of saved files', async () => {
  const renew = 'npx vitest run src/models/records.test.ts -u';
  const hint = 'Saved records lack new fields, so declare them with `optional` or `withDefault`.';
  const lines = [...declared]
    .toSorted(([one], [other]) => (one < other ? -1 : 1))
    .flatMap(([name, kind]) => {
      if (isRecord(kind)) return ['', name, ...keyLines(kind)];
      return isEnumeration(kind) ? ['', name, ...textLines(kind)] : [];
    });
  const head = [
    '# The JSON keys of each record, and the JSON values of each enumeration.',
    `# If the server changes one of them, change its declaration, then update this file: ${renew}`,
  ];
  await expect(
    [...head, ...lines, ''].join('\n'),
    `A JSON key or value has changed. ${hint} If the server has changed, too, run: ${renew}`,
  ).toMatchFileSnapshot('wireNames.txt');
});

test('every record is equal after write and read', () => {
  const records = [...declared].filter((entry) => isRecord(entry[1]));
  // Without this limit, a pattern that finds no modules would let the test pass with an empty
  // loop.
  expect(records.length).toBeGreaterThan(200);
  for (const [name, kind] of records as [string, RecordKind<object>][]) {
    const sample = fullRecord(kind);
    const json = kind.write(sample);
    // Soft expectations let the loop go on, so one run names all records that fail.
    expect.soft(Object.values(json), name).not.toContain(undefined);
    // Goes through actual JSON text, so values that text cannot represent are found as well.
    const back = kind.read(parseJson(formatJson(json)));
    expect.soft(back, name).toEqual(sample);
    // Checks the record's own comparison, which `toEqual` does not use.
    expect.soft(kind.equals(back, sample), name).toBe(true);
  }
});

test('every enumeration value is equal after write and read', () => {
  // If two members shared one JSON text, reading could return only one of them, and the other
  // would be listed here.
  const lost = [...declared.values()]
    .filter(isEnumeration)
    .flatMap((kind) =>
      kind.values
        .filter((member) => kind.read(kind.write(member)) !== member)
        .map((member) => `${member} of ${kind.name}`),
    );
  expect(lost).toEqual([]);
});

test('TargetArea reads JSON values in any case, but not the names that the app uses', () => {
  expect(TargetArea.read('Full Body')).toBe('full');
  // `full` is the app's name and not a JSON text, so it counts as unknown.
  expect(TargetArea.read('full')).toBe('other');
});

test('HealthKitWorkoutType reads unknown strings as other, and throws for numbers', () => {
  expect(HealthKitWorkoutType.read('Yoga')).toBe('other');
  // Only unknown text falls back to `other`. A value of the wrong type is an error.
  expect(() => HealthKitWorkoutType.read(7)).toThrow('text');
});
