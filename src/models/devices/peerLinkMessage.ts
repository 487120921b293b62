import type { Json } from '../kernel/json.ts';
import { isJsonObject, parseJson, textAt } from '../kernel/json.ts';
import type { PeerLinkMessage } from './trainerLink.ts';

/** What a peer has sent, however it spells route and headers. A body has to be bytes, or absent. */
export function readPeerLinkMessage(sent: unknown): PeerLinkMessage {
  const { route, headers, body } = sent as Readonly<Record<keyof PeerLinkMessage, unknown>>;
  if (body !== undefined && body !== null && !(body instanceof Uint8Array))
    throw new TypeError(`The body of ${String(route)} is no Uint8Array`);
  const entries = Object.entries(headers ?? {}).map(([name, value]) => [name, String(value)]);
  return {
    route: String(route),
    headers: Object.fromEntries(entries) as Readonly<Record<string, string>>,
    body: body ?? undefined,
  };
}

/** The message as one text, for a data channel that a browser opens. */
export const packPeerLinkMessage = ({ route, headers, body }: PeerLinkMessage): string =>
  JSON.stringify({ route, headers, body: body && btoa(String.fromCharCode(...body)) });

export function unpackPeerLinkMessage(packed: string): PeerLinkMessage {
  const json: Json = parseJson(packed);
  const body = textAt(json, 'body');
  const bytes =
    body === undefined ? body : Uint8Array.from(atob(body), (sign) => sign.charCodeAt(0));
  return readPeerLinkMessage({ ...(isJsonObject(json) && json), body: bytes });
}
