import { nextTask } from '#host/idle.ts';
import type { Codec } from '#models/kernel/codecs.ts';
import type { Json } from '#models/kernel/json.ts';
import { formatJson } from '#models/kernel/json.ts';

interface KeptText {
  /** The key of the record in its map. Undefined for records in lists. */
  readonly key: unknown;
  readonly text: string;
}

// The JSON texts of records. They are reused, because a list or map may have megabytes of JSON, of
// which only one record has changed.
const keptTexts = new WeakMap<object, KeptText>();

/** Returns the JSON text of one entry, without the brackets around it. */
function textOfOne(one: unknown, key: unknown, write: () => Json): string {
  const isRecord = typeof one === 'object' && one !== null;
  const kept = isRecord ? keptTexts.get(one) : undefined;
  if (kept && kept.key === key) return kept.text;
  const text = formatJson(write()).slice(1, -1);
  if (isRecord) keptTexts.set(one, { key, text });
  return text;
}

/** Yields the JSON texts of all entries of a list or map. */
function* textsIn(kind: Codec<unknown>, value: unknown): Generator<string> {
  if (Array.isArray(value))
    for (const one of value as unknown[]) yield textOfOne(one, undefined, () => kind.write([one]));
  if (value instanceof Map)
    for (const [key, one] of value as ReadonlyMap<unknown, unknown>)
      yield textOfOne(one, key, () => kind.write(new Map([[key, one]])));
}

/** Returns the JSON text of a field. */
export function textOfField(kind: Codec<unknown>, value: unknown): string {
  if (Array.isArray(value)) return `[${[...textsIn(kind, value)].join()}]`;
  if (value instanceof Map) return `{${[...textsIn(kind, value)].join()}}`;
  return formatJson(kind.write(value));
}

const MAX_HOLD = 8;

/**
 * Creates the JSON texts of some fields in advance, so that `textOfField` is fast. Pauses
 * regularly, so that the page stays responsive.
 */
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
