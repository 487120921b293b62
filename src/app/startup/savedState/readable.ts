import { parseJson } from '#models/kernel/json.ts';
import type { Kind } from '#models/kernel/kinds.ts';
import { readLeniently } from '#models/kernel/leniency.ts';

/** Reads a saved value. An entry or field that does not read is told, and loses only itself. */
export function readSaved(
  kind: Kind<unknown>,
  text: string,
  tellFailure: (failure: unknown) => void,
): unknown {
  try {
    const json = parseJson(text);
    return readLeniently(undefined, tellFailure, () => kind.read(json));
  } catch (failure) {
    tellFailure(failure);
    return undefined;
  }
}
