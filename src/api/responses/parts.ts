import type { ApiRequest, ApiSuccess } from '#models/api/messages.ts';

/**
 * Returns a value that a response must have. Throws if it is missing, so that the state doesn't
 * change.
 */
export function requireValue<T>(value: T | null | undefined, name: string): T {
  if (value === undefined || value === null) throw new TypeError(`The response has no ${name}`);
  return value;
}

/** Returns the value of a path parameter. */
export const pathParam = ({ params }: ApiRequest, name: string): string =>
  requireValue(params?.[name], name);

/** Returns a query parameter of the request as text. */
export function queryParam({ request }: ApiSuccess, key: string): string | undefined {
  const value = request.query?.[key];
  return value === undefined ? undefined : String(value);
}

/** True if the request has this query parameter. Without a key, true if it has any. */
export const hasQuery = ({ request: { query = {} } }: ApiSuccess, key?: string): boolean =>
  (key === undefined ? Object.values(query) : [query[key]]).some((value) => value !== undefined);

/** True if the request's query sets the flag. */
export const hasQueryFlag = (exchange: ApiSuccess, flag: string): boolean =>
  queryParam(exchange, flag) === 'true';

export const toInteger = (text: string | undefined): number | undefined =>
  text !== undefined && /^[+-]?\d+$/.test(text) ? Number(text) : undefined;

/** Returns the offset of a page, or the total length of its list. */
export const pageHeader = (
  { response }: ApiSuccess,
  name: 'pg-offset' | 'pg-total',
): number | undefined => toInteger(requireValue(response.headers[name], name));

/** Returns the first of the requested ids. */
export const firstId = ({ request }: ApiSuccess): string =>
  requireValue([request.query?.['ids']].flat()[0], 'ids').toString();
