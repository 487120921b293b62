import { basePaths } from '#api/endpoints.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { Method } from '#models/api/messages.ts';
import { list } from '#models/kernel/collections.ts';
import type { Json } from '#models/kernel/json.ts';
import { isJsonObject } from '#models/kernel/json.ts';
import type { Kind } from '#models/kernel/kinds.ts';
import type { Member } from '../worlds/members/member.ts';
import type { World } from '../worlds/world.ts';

/** A request to the mock server. */
export interface Call {
  readonly world: World;
  /** The sender. Can be undefined if the endpoint needs no token. */
  readonly member: Member;
  /** The member whose id is in the path as "userId". Defaults to the sender. */
  readonly owner: Member;
  readonly params: Readonly<Record<string, string>>;
  readonly query: URLSearchParams;
  readonly headers: Headers;
  /** Origin of the mock server's URL, such as `http://localhost:5173`. */
  readonly origin: string;
  readonly body: Json;
  /** Uploaded files by field name. */
  readonly files: ReadonlyMap<string, File>;
}

export interface Answer {
  readonly status?: number;
  readonly body?: Json;
  /** Replaces the body for images and videos. */
  readonly file?: { readonly type: string; readonly content: string | Uint8Array<ArrayBuffer> };
  readonly headers?: Readonly<Record<string, string>>;
}

export interface AnswerRow {
  /** Path below "/cloud", with parameters in braces. */
  readonly path: string;
  readonly method: Method;
  /** True if the endpoint needs no token. */
  readonly open: boolean;
  /** True if the sender can write although the path contains the id of another member. */
  readonly changesOthers?: boolean;
  readonly answer: (call: Call) => Answer;
}

export const pathOf = ({ service, path }: Endpoint): string =>
  `/${service}${basePaths[service]}${path}`;

/**
 * Creates a handler:
 * `answer(endpoints.userInfo, 'get', ({ member }) => say(UserInfo, member.userInfo))`
 */
export const answer = (
  endpoint: Endpoint,
  method: Method,
  reply: (call: Call) => Answer,
): AnswerRow => ({
  path: pathOf(endpoint),
  method,
  open: endpoint.noAuth ?? false,
  answer: reply,
});

export const say = <T>(kind: Kind<T>, value: T): Answer => ({ body: kind.write(value) });
export const sayAll = <T>(kind: Kind<T>, values: readonly T[]): Answer => say(list(kind), values);

export const done: Answer = { status: 204 };
export const notFound: Answer = { status: 404, body: { message: 'Not found' } };
export const refused = (message: string, status = 400): Answer => ({ status, body: { message } });

/** Returns a copy of the record with the fields from the request. */
export function patched<T>(kind: Kind<T>, value: T, body: Json): T {
  const old = kind.write(value);
  return kind.read({ ...(isJsonObject(old) && old), ...(isJsonObject(body) && body) });
}
