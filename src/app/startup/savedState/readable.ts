import type { Json } from '#models/kernel/json.ts';
import { isJsonObject, parseJson } from '#models/kernel/json.ts';
import type { Kind } from '#models/kernel/kinds.ts';
import type { RecordKind } from '#models/kernel/record.ts';

/** What `read` returns, as a list of one; an empty list if it fails. */
function attempt<T>(read: () => T): readonly T[] {
  try {
    return [read()];
  } catch {
    return [];
  }
}

const isRecordKind = (kind: Kind<unknown>): kind is RecordKind<object> => 'fields' in kind;

/** What still reads of a value that does not read as a whole: its other entries, or its other fields. */
function readRest(kind: Kind<unknown>, json: Json | undefined): unknown {
  if (isRecordKind(kind)) {
    if (!isJsonObject(json)) return undefined;
    const fields = kind.fields.flatMap(({ name, key, kind: fieldKind }) =>
      attempt(() => [name, fieldKind.read(json[key])] as const),
    );
    return attempt(() => kind.make(Object.fromEntries(fields)))[0];
  }
  const empty = kind.fresh?.();
  if (Array.isArray(empty) && Array.isArray(json))
    return json.flatMap((one) => attempt(() => kind.read([one]) as unknown[]).flat());
  if (empty instanceof Map && isJsonObject(json))
    return new Map(
      Object.entries(json)
        .flatMap(([key, one]) => attempt(() => kind.read({ [key]: one }) as typeof empty))
        .flatMap((entry) => [...entry]),
    );
  return undefined;
}

/** Reads a saved value. An entry or field that does not read is told, and loses only itself. */
export function readSaved(
  kind: Kind<unknown>,
  text: string,
  tellFailure: (failure: unknown) => void,
): unknown {
  let json: Json | undefined;
  try {
    json = parseJson(text);
    return kind.read(json);
  } catch (failure) {
    tellFailure(failure);
    return readRest(kind, json);
  }
}
