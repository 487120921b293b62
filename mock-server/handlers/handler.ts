import { basePaths } from '#api/endpoints.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { Method } from '#models/api/messages.ts';
import type { Codec } from '#models/kernel/codecs.ts';
import { list } from '#models/kernel/collections.ts';
import type { Json } from '#models/kernel/json.ts';
import { isJsonObject } from '#models/kernel/json.ts';
import type { MockDatabase } from '../data/database.ts';
import type { Member } from '../data/members/member.ts';

/** A request to the mock server. */
export interface MockRequest {
  readonly db: MockDatabase;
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

export interface MockResponse {
  readonly status?: number;
  readonly body?: Json;
  /** Replaces the body for images and videos. */
  readonly file?: { readonly type: string; readonly content: string | Uint8Array<ArrayBuffer> };
  readonly headers?: Readonly<Record<string, string>>;
}

export interface MockHandler {
  /** Path below "/cloud", with parameters in braces. */
  readonly path: string;
  readonly method: Method;
  /** True if the endpoint needs no token. */
  readonly open: boolean;
  /** True if the sender can write although the path contains the id of another member. */
  readonly changesOthers?: boolean;
  readonly respond: (request: MockRequest) => MockResponse;
}

export const pathOf = ({ service, path }: Endpoint): string =>
  `/${service}${basePaths[service]}${path}`;

/**
 * Creates a handler:
 * `handler(endpoints.userInfo, 'get', ({ member }) => jsonResponse(UserInfo, member.userInfo))`
 */
export const handler = (
  endpoint: Endpoint,
  method: Method,
  respond: (request: MockRequest) => MockResponse,
): MockHandler => ({
  path: pathOf(endpoint),
  method,
  open: endpoint.noAuth ?? false,
  respond,
});

export const jsonResponse = <T>(codec: Codec<T>, value: T): MockResponse => ({
  body: codec.write(value),
});
export const jsonListResponse = <T>(codec: Codec<T>, values: readonly T[]): MockResponse =>
  jsonResponse(list(codec), values);

export const noContent: MockResponse = { status: 204 };
export const notFound: MockResponse = { status: 404, body: { message: 'Not found' } };
export const errorResponse = (message: string, status = 400): MockResponse => ({
  status,
  body: { message },
});

/** Returns a copy of the record with the fields from the request. */
export function applyPatch<T>(codec: Codec<T>, value: T, body: Json): T {
  const previous = codec.write(value);
  return codec.read({ ...(isJsonObject(previous) && previous), ...(isJsonObject(body) && body) });
}
