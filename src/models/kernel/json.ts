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

/** The JSON value if it is a text. */
export const textIn = (json: unknown): string | undefined =>
  typeof json === 'string' ? json : undefined;

/** A field of a JSON object if it is a text. */
export const textAt = (json: Json | undefined, name: string): string | undefined =>
  isJsonObject(json) ? textIn(json[name]) : undefined;

/** A value inside JSON objects, if all of them are there. */
export const jsonAt = (json: unknown, ...names: readonly string[]): Json | undefined =>
  names.reduce<unknown>((inner, name) => (isJsonObject(inner) ? inner[name] : undefined), json) as
    | Json
    | undefined;

/** Stands before the digits of an integer that a JavaScript number could not hold. */
export const LONG_INTEGER_MARK = '\u0001';

// Inside a JSON text the quotes would be escaped, so these never match a member's own words.
const LONG_INTEGERS = /("facebookId"\s*:\s*)(-?\d{16,})/g;
const MARKED_INTEGERS = /("facebookId":)"\\u0001(-?\d+)"/g;

/** `JSON.parse`, but ids beyond 2^53 arrive as marked text with every digit; `longInteger` reads them. */
export function parseJson(json: string): Json {
  const quoted = json.includes('"facebookId"')
    ? json.replace(LONG_INTEGERS, '$1"\\u0001$2"')
    : json;
  return JSON.parse(quoted) as Json;
}

/** The reverse of `parseJson`. */
export function formatJson(value: Json): string {
  return JSON.stringify(value).replace(MARKED_INTEGERS, '$1$2');
}
