import { nextTask } from '#host/idle.ts';
import type { Codec } from '#models/kernel/codecs.ts';
import type { Json } from '#models/kernel/json.ts';
import { formatJson } from '#models/kernel/json.ts';

interface KeptText {
  /** The key under which the record stood in its map. */
  readonly key: unknown;
  readonly text: string;
}

// Lists and maps may hold megabytes of which one record has changed, so the text of each record is
// kept for as long as the record lives.
const keptTexts = new WeakMap<object, KeptText>();

/** The text of a collection of one record, without the brackets. */
function textOfOne(one: unknown, key: unknown, write: () => Json): string {
  const isRecord = typeof one === 'object' && one !== null;
  const kept = isRecord ? keptTexts.get(one) : undefined;
  if (kept && kept.key === key) return kept.text;
  const text = formatJson(write()).slice(1, -1);
  if (isRecord) keptTexts.set(one, { key, text });
  return text;
}

/** The texts of what a list or a map holds. */
function* textsIn(kind: Codec<unknown>, value: unknown): Generator<string> {
  if (Array.isArray(value))
    for (const one of value as unknown[]) yield textOfOne(one, undefined, () => kind.write([one]));
  if (value instanceof Map)
    for (const [key, one] of value as ReadonlyMap<unknown, unknown>)
      yield textOfOne(one, key, () => kind.write(new Map([[key, one]])));
}

/** A field as JSON text. */
export function textOfField(kind: Codec<unknown>, value: unknown): string {
  if (Array.isArray(value)) return `[${[...textsIn(kind, value)].join()}]`;
  if (value instanceof Map) return `{${[...textsIn(kind, value)].join()}}`;
  return formatJson(kind.write(value));
}

const MAX_HOLD = 8;

/** Makes the texts of the records of some fields with pauses for the page, so that `textOfField` is quick. */
export async function prepareTexts(
  fields: Iterable<readonly [kind: Codec<unknown>, value: unknown]>,
): Promise<void> {
  let begun = performance.now();
  for (const [kind, value] of fields)
    for (const _text of textsIn(kind, value)) {
      if (performance.now() - begun < MAX_HOLD) continue;
      await nextTask();
      begun = performance.now();
    }
}
