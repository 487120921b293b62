import type { Codec } from '#models/kernel/codecs.ts';
import type { MockRequest, MockResponse } from './handler.ts';
import { jsonListResponse } from './handler.ts';

const USUAL_SIZE = 50;

const numberOf = (...texts: readonly (string | null)[]): number | undefined => {
  const text = texts.find((one) => one !== null && one !== '');
  return text === undefined || text === null ? undefined : Number(text);
};

/**
 * Returns the requested part of a list, and the pagination headers. Requests contain an offset or a
 * cursor in their headers, or an offset in the query. A cursor is the offset of its page.
 */
export function paginate<T>({ headers, query }: MockRequest, all: readonly T[]) {
  const limit =
    numberOf(headers.get('pg-limit'), headers.get('pg-cursor-limit'), query.get('limit')) ??
    USUAL_SIZE;
  const before = numberOf(headers.get('pg-before'));
  const offset =
    before === undefined
      ? (numberOf(headers.get('pg-after'), headers.get('pg-offset'), query.get('offset')) ?? 0)
      : Math.max(0, before - limit);
  const end = before ?? offset + limit;
  const place = { 'pg-total': String(all.length), 'pg-offset': String(offset) };
  const cursors = {
    ...(end < all.length && { 'pg-after': String(end) }),
    ...(offset > 0 && { 'pg-before': String(offset) }),
  };
  return {
    items: all.slice(offset, end),
    headers: {
      ...(!headers.has('pg-cursor-limit') && place),
      ...(!headers.has('pg-limit') && cursors),
    },
  };
}

export function page<T>(request: MockRequest, kind: Codec<T>, all: readonly T[]): MockResponse {
  const { items, headers } = paginate(request, all);
  return { ...jsonListResponse(kind, items), headers };
}
