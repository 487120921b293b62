/*
 * Reads the list of calls, events and requests from the Markdown text once, at import, and turns
 * each into an entry with checkers for its argument and result. typeOf parses a type recursively
 * and hands braces and brackets to fields, which calls typeOf for each part. Records have to be
 * collected before shellList is built, because typeOf looks them up. inShell then selects entries
 * by kind, channel and method.
 */
import list from './nativeShell.md?raw';

/** A type in the notation of `nativeShell.md`. */
interface ShellType {
  readonly sample: unknown;
  readonly accepts: (value: unknown) => boolean;
}

const isA =
  (name: string) =>
  (value: unknown): boolean =>
    typeof value === name;

const scalars: Readonly<Record<string, ShellType>> = {
  '': { sample: undefined, accepts: isA('undefined') },
  any: { sample: {}, accepts: () => true },
  text: { sample: 'text', accepts: isA('string') },
  bool: { sample: true, accepts: isA('boolean') },
  integer: { sample: 1, accepts: Number.isInteger },
  real: { sample: 0.05, accepts: isA('number') },
  bytes: { sample: new Uint8Array(32).fill(0x89), accepts: (value) => value instanceof Uint8Array },
  stream: { sample: { getTracks: () => [] }, accepts: isA('object') },
};

/**
 * Keeps only the text of each record. typeOf parses it on use, so a record can refer to one
 * defined further down.
 */
const records = new Map(
  Array.from(list.matchAll(/^- `(\w+) = (.+?)`/gm), ([, name, type = '']) => [name, type]),
);

/** Parses `{ name: type }`, `{ [text]: type }` or `[name: type]`. */
function fields(text: string): ShellType {
  // Splits at every comma followed by a space, so the type of a field can't contain one itself.
  // Such a type needs a record of its own.
  const parts = text
    .slice(1, -1)
    .trim()
    .split(', ')
    .map((field) => {
      const [, name = '', type = field] = /^(\w+|\[text\]): (.+)$/.exec(field) ?? [];
      return { name, type: typeOf(type) };
    });
  // The length has to match too, so an optional last element of a list must be present as null.
  const accept = (values: readonly unknown[]) =>
    values.length === parts.length && parts.every(({ type }, index) => type.accepts(values[index]));
  if (text.startsWith('['))
    return {
      sample: parts.map(({ type }) => type.sample),
      accepts: (value) => Array.isArray(value) && accept(value),
    };
  const [first] = parts;
  // Rejects unknown keys. A missing key is checked as undefined, which a type such as text?
  // doesn't accept, so an empty optional field has to be null.
  const ofRecord = (record: Readonly<Record<string, unknown>>) =>
    first!.name === '[text]'
      ? Object.values(record).every(first!.type.accepts)
      : Object.keys(record).every((key) => parts.some(({ name }) => name === key)) &&
        accept(parts.map(({ name }) => record[name]));
  return {
    sample: Object.fromEntries(parts.map(({ name, type }) => [name, type.sample])),
    accepts: (value) => isA('object')(value) && value !== null && ofRecord(value as never),
  };
}

function typeOf(text: string): ShellType {
  const known = scalars[text] ?? records.get(text);
  if (known !== undefined) return typeof known === 'string' ? typeOf(known) : known;
  // The last suffix is taken off first: text[]? is a list or null, while text?[] is a list whose
  // elements can be null.
  if (text.endsWith('?')) {
    const { sample, accepts } = typeOf(text.slice(0, -1));
    return { sample, accepts: (value) => value === null || accepts(value) };
  }
  if (text.endsWith('[]')) {
    const { sample, accepts } = typeOf(text.slice(0, -2));
    return { sample: [sample], accepts: (value) => Array.isArray(value) && value.every(accepts) };
  }
  if (text.startsWith('json '))
    return { sample: JSON.stringify(typeOf(text.slice(5)).sample), accepts: isA('string') };
  if (/^[{[]/.test(text)) return fields(text);
  // What remains is a choice of fixed values, such as 0, 1, 2 or "a" | "b". parseInt ignores words
  // after a number, and an unknown type name such as Foo makes JSON.parse throw during import.
  const members: readonly unknown[] = /^\d/.test(text)
    ? text.split(', ').map((member) => Number.parseInt(member, 10))
    : text.split(' | ').map((member) => JSON.parse(member) as unknown);
  return { sample: members[0], accepts: (value) => members.includes(value) };
}

interface ShellEntry {
  readonly channel: string;
  /** A call from the app, an event for the app, or a request to the app. */
  readonly kind: 'call' | 'event' | 'asks';
  /** Empty for events. */
  readonly method: string;
  readonly argument: ShellType;
  readonly result: ShellType;
}

function readEntry(channel: string, kind: string, signature: string): ShellEntry {
  const none = scalars['']!;
  if (kind === 'event')
    return { channel, kind, method: '', argument: none, result: typeOf(signature) };
  // For save(text) → bool, the method is save, the argument text and the result bool. Without an
  // arrow, the result is any, which accepts every value.
  const [, method = '', argument = '', result = 'any'] =
    /^(\w+)\((.*?)\)(?: → (.+))?$/.exec(signature) ?? [];
  return {
    channel,
    kind: kind === 'asks' ? kind : 'call',
    method,
    argument: typeOf(argument),
    result: typeOf(result),
  };
}

/** All entries of the list. A line can contain several calls before the colon. */
export const shellList: readonly ShellEntry[] = list
  .split(/^##+ /m)
  .filter((section) => section.startsWith('`'))
  .flatMap((section) => {
    const channel = section.split('`')[1]!;
    // Matches only the leading run of code spans, so code in the description after it is ignored.
    // Without event or asks, the kind is call.
    const lines = section.matchAll(/^- (?:(event|asks) )?(`[^`]+`(?:, `[^`]+`)*)/gm);
    return Array.from(lines).flatMap(([, kind = 'call', signatures = '']) =>
      signatures.split('`, `').map((one) => readEntry(channel, kind, one.replaceAll('`', ''))),
    );
  });

/** Returns the entries for a method, or for all events of a channel. */
export const inShell = (
  kind: ShellEntry['kind'],
  channel: string,
  method = '',
): readonly ShellEntry[] =>
  shellList.filter((one) => one.kind === kind && one.channel === channel && one.method === method);
