import { nextTask } from '#host/idle.ts';
import type { Codec } from '#models/kernel/codecs.ts';
import type { Json } from '#models/kernel/json.ts';
import { formatJson } from '#models/kernel/json.ts';

interface CachedText {
  /** The key of the record in its map. Undefined for records in lists. */
  readonly key: unknown;
  readonly text: string;
}

// The JSON texts of records. They are reused, because a list or map may have megabytes of JSON, of
// which only one record has changed.
const cachedTexts = new WeakMap<object, CachedText>();

/** Returns the JSON text of one entry, without the brackets around it. */
function textOfItem(item: unknown, key: unknown, write: () => Json): string {
  const isRecord = typeof item === 'object' && item !== null;
  const cached = isRecord ? cachedTexts.get(item) : undefined;
  if (cached && cached.key === key) return cached.text;
  const text = formatJson(write()).slice(1, -1);
  if (isRecord) cachedTexts.set(item, { key, text });
  return text;
}

/** Yields the JSON texts of all entries of a list or map. */
function* textsIn(codec: Codec<unknown>, value: unknown): Generator<string> {
  if (Array.isArray(value))
    for (const item of value as unknown[])
      yield textOfItem(item, undefined, () => codec.write([item]));
  if (value instanceof Map)
    for (const [key, item] of value as ReadonlyMap<unknown, unknown>)
      yield textOfItem(item, key, () => codec.write(new Map([[key, item]])));
}

/** Returns the JSON text of a field. */
export function textOfField(codec: Codec<unknown>, value: unknown): string {
  if (Array.isArray(value)) return `[${[...textsIn(codec, value)].join()}]`;
  if (value instanceof Map) return `{${[...textsIn(codec, value)].join()}}`;
  return formatJson(codec.write(value));
}

const MAX_BLOCKING_MS = 8;

/**
 * Creates the JSON texts of some fields in advance, so that `textOfField` is fast. Pauses
 * regularly, so that the page stays responsive.
 */
export async function prepareTexts(
  fields: Iterable<readonly [codec: Codec<unknown>, value: unknown]>,
): Promise<void> {
  let startTime = performance.now();
  for (const [codec, value] of fields)
    for (const _text of textsIn(codec, value)) {
      if (performance.now() - startTime < MAX_BLOCKING_MS) continue;
      await nextTask();
      startTime = performance.now();
    }
}
