import type { Json } from '../kernel/json.ts';
import { isJsonObject, parseJson, textAt } from '../kernel/json.ts';
import type { PeerLinkMessage } from './trainerLink.ts';

/**
 * Checks a message from a peer, and converts its route and headers to strings. Throws if the body
 * is neither a `Uint8Array` nor missing.
 */
export function readPeerLinkMessage(sent: unknown): PeerLinkMessage {
  const { route, headers, body } = sent as Readonly<Record<keyof PeerLinkMessage, unknown>>;
  if (body !== undefined && body !== null && !(body instanceof Uint8Array))
    throw new TypeError(`The body of ${String(route)} must be a Uint8Array`);
  const entries = Object.entries(headers ?? {}).map(([name, value]) => [name, String(value)]);
  return {
    route: String(route),
    headers: Object.fromEntries(entries) as Readonly<Record<string, string>>,
    body: body ?? undefined,
  };
}

/** Converts a message to a string for a browser's data channel. The body is Base64-encoded. */
export const packPeerLinkMessage = ({ route, headers, body }: PeerLinkMessage): string =>
  JSON.stringify({ route, headers, body: body && btoa(String.fromCharCode(...body)) });

export function unpackPeerLinkMessage(packed: string): PeerLinkMessage {
  const json: Json = parseJson(packed);
  const body = textAt(json, 'body');
  const bytes =
    body === undefined ? body : Uint8Array.from(atob(body), (character) => character.charCodeAt(0));
  return readPeerLinkMessage({ ...(isJsonObject(json) && json), body: bytes });
}
