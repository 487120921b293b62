import { nextTask } from '#host/idle.ts';
import type { Codec } from '#models/kernel/codecs.ts';
import type { Json } from '#models/kernel/json.ts';
import { formatJson } from '#models/kernel/json.ts';

interface CachedText {
  /** The key under which the record stood in its map. */
  readonly key: unknown;
  readonly text: string;
}

// Lists and maps may hold megabytes of which one record has changed, so the text of each record is
// kept for as long as the record lives.
const cachedTexts = new WeakMap<object, CachedText>();

/** The text of a collection of one record, without the brackets. */
function textOfItem(item: unknown, key: unknown, write: () => Json): string {
  const isRecord = typeof item === 'object' && item !== null;
  const cached = isRecord ? cachedTexts.get(item) : undefined;
  if (cached && cached.key === key) return cached.text;
  const text = formatJson(write()).slice(1, -1);
  if (isRecord) cachedTexts.set(item, { key, text });
  return text;
}

/** The texts of what a list or a map holds. */
function* textsIn(codec: Codec<unknown>, value: unknown): Generator<string> {
  if (Array.isArray(value))
    for (const item of value as unknown[])
      yield textOfItem(item, undefined, () => codec.write([item]));
  if (value instanceof Map)
    for (const [key, item] of value as ReadonlyMap<unknown, unknown>)
      yield textOfItem(item, key, () => codec.write(new Map([[key, item]])));
}

/** A field as JSON text. */
export function textOfField(codec: Codec<unknown>, value: unknown): string {
  if (Array.isArray(value)) return `[${[...textsIn(codec, value)].join()}]`;
  if (value instanceof Map) return `{${[...textsIn(codec, value)].join()}}`;
  return formatJson(codec.write(value));
}

const MAX_BLOCKING_MS = 8;

/** Makes the texts of the records of some fields with pauses for the page, so that `textOfField` is quick. */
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
