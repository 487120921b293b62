export type Json =
  | string
  | number
  | boolean
  | null
  | readonly Json[]
  | { readonly [key: string]: Json | undefined };

export type JsonObject = { readonly [key: string]: Json | undefined };

export const isJsonObject = (json: unknown): json is JsonObject =>
  typeof json === 'object' && json !== null && !Array.isArray(json);

/** Returns the value if it is a string. */
export const textIn = (json: unknown): string | undefined =>
  typeof json === 'string' ? json : undefined;

/** Returns a field of a JSON object if it is a string. */
export const textAt = (json: Json | undefined, name: string): string | undefined =>
  isJsonObject(json) ? textIn(json[name]) : undefined;

/** Returns a value inside nested JSON objects, or undefined if one of them is missing. */
export const jsonAt = (json: unknown, ...names: readonly string[]): Json | undefined =>
  names.reduce<unknown>((inner, name) => (isJsonObject(inner) ? inner[name] : undefined), json) as
    | Json
    | undefined;

/** Marks a string that contains an integer too large for a JavaScript number. */
export const LONG_INTEGER_MARK = '\u0001';

// These patterns never match text that a member has typed, because quotes are escaped inside JSON
// strings.
const LONG_INTEGERS = /("facebookId"\s*:\s*)(-?\d{16,})/g;
const MARKED_INTEGERS = /("facebookId":)"\\u0001(-?\d+)"/g;

/**
 * Like `JSON.parse`, but returns large Facebook ids as marked strings, because a number would lose
 * digits. `longInteger` reads them.
 */
export function parseJson(json: string): Json {
  const quoted = json.includes('"facebookId"')
    ? json.replace(LONG_INTEGERS, '$1"\\u0001$2"')
    : json;
  return JSON.parse(quoted) as Json;
}

/** Like `JSON.stringify`, but writes marked strings as integers. See `parseJson`. */
export function formatJson(value: Json): string {
  return JSON.stringify(value).replace(MARKED_INTEGERS, '$1$2');
}
