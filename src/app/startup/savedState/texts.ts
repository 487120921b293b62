import type { Json } from '#models/kernel/json.ts';
import { formatJson } from '#models/kernel/json.ts';
import type { Kind } from '#models/kernel/kinds.ts';

interface KeptText {
  /** The key under which the record stood in its map. */
  readonly key: unknown;
  readonly text: string;
}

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

/**
 * A field as JSON text. Lists and maps may hold megabytes of which one record has changed, so the
 * text of each record is kept for as long as the record lives.
 */
export function textOfField(kind: Kind<unknown>, value: unknown): string {
  if (Array.isArray(value))
    return `[${value.map((one: unknown) => textOfOne(one, undefined, () => kind.write([one]))).join()}]`;
  if (value instanceof Map)
    return `{${Array.from(value as ReadonlyMap<unknown, unknown>, ([key, one]) =>
      textOfOne(one, key, () => kind.write(new Map([[key, one]]))),
    ).join()}}`;
  return formatJson(kind.write(value));
}
