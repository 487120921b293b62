import type { ApiRequest, ApiSuccess } from '#models/api/messages.ts';

/** For what an answer must have to be understood: without it nothing changes. */
export function required<T>(value: T | null | undefined, name: string): T {
  if (value === undefined || value === null) throw new TypeError(`An answer lacks ${name}`);
  return value;
}

/** The value of one of the path's parameters. */
export const param = ({ params }: ApiRequest, name: string): string =>
  required(params?.[name], name);

/** A value of the request's query as text. */
export function queryText({ request }: ApiSuccess, key: string): string | undefined {
  const value = request.query?.[key];
  return value === undefined ? undefined : String(value);
}

/** Whether the request's query has any value, or one under the key. */
export const hasQuery = ({ request: { query = {} } }: ApiSuccess, key?: string): boolean =>
  (key === undefined ? Object.values(query) : [query[key]]).some((value) => value !== undefined);

/** Whether the request's query sets the flag. */
export const hasFlag = (answer: ApiSuccess, flag: string): boolean =>
  queryText(answer, flag) === 'true';

export const toInteger = (text: string | undefined): number | undefined =>
  text !== undefined && /^[+-]?\d+$/.test(text) ? Number(text) : undefined;

/** What the server says of a paged list: where the answered page begins, or how long the list is. */
export const pageHeader = (
  { response }: ApiSuccess,
  name: 'pg-offset' | 'pg-total',
): number | undefined => toInteger(required(response.headers[name], name));

/** The first of the ids that the request asks for. */
export const firstId = ({ request }: ApiSuccess): string =>
  required([request.query?.['ids']].flat()[0], 'ids').toString();
