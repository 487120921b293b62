import { basePaths } from '#api/endpoints.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { Method } from '#models/api/messages.ts';
import { list } from '#models/kernel/collections.ts';
import type { Json } from '#models/kernel/json.ts';
import { isJsonObject } from '#models/kernel/json.ts';
import type { Kind } from '#models/kernel/kinds.ts';
import type { Member } from '../worlds/members/member.ts';
import type { World } from '../worlds/world.ts';

/** A request as the cloud sees it. */
export interface Call {
  readonly world: World;
  /** Who sent it; endpoints that need no token have nobody. */
  readonly member: Member;
  /** Whose things the path names with its "userId"; else those of the sender. */
  readonly owner: Member;
  readonly params: Readonly<Record<string, string>>;
  readonly query: URLSearchParams;
  readonly headers: Headers;
  /** The address under which the cloud was called: `http://localhost:5173`. */
  readonly origin: string;
  readonly body: Json;
  /** What was uploaded, by its field. */
  readonly files: ReadonlyMap<string, File>;
}

export interface Answer {
  readonly status?: number;
  readonly body?: Json;
  /** In place of a body: a picture, a film. */
  readonly file?: { readonly type: string; readonly content: string | Uint8Array<ArrayBuffer> };
  readonly headers?: Readonly<Record<string, string>>;
}

export interface AnswerRow {
  /** Below "/cloud", with its parameters in braces. */
  readonly path: string;
  readonly method: Method;
  /** Whether it answers without a token. */
  readonly open: boolean;
  /** Whether a member may write what the path calls another's. */
  readonly changesOthers?: boolean;
  readonly answer: (call: Call) => Answer;
}

export const pathOf = ({ service, path }: Endpoint): string =>
  `/${service}${basePaths[service]}${path}`;

/** `answer(endpoints.userInfo, 'get', ({ member }) => say(UserInfo, member.userInfo))` */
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

/** The record with the fields that the request sent in place of its own. */
export function patched<T>(kind: Kind<T>, value: T, body: Json): T {
  const old = kind.write(value);
  return kind.read({ ...(isJsonObject(old) && old), ...(isJsonObject(body) && body) });
}
