import type { ApiSuccess } from '#models/api/messages.ts';
import { mergeAppendingNew } from '#store/changes/lists.ts';
import { setEntryAsLatest } from '#store/changes/maps.ts';
import { queryParam, toInteger } from './parts.ts';
import type { Entries } from './rows.ts';

/**
 * Returns the key of an item. If a later page contains the same key, the item moves to its new
 * position.
 */
type KeyOf<T> = (one: T) => unknown;
type List<T> = readonly T[];

/**
 * True if the list is requested by cursor: each response contains the cursor of the next page.
 * Lists that are requested by offset have a total instead.
 */
export const isByCursor = ({ request }: ApiSuccess): boolean =>
  request.headers?.['pg-cursor-limit'] !== undefined;

/** Returns the number of items before the page, from the response or the request. */
const offsetOf = (exchange: ApiSuccess): number | undefined =>
  toInteger(
    exchange.response.headers['pg-offset'] ??
      exchange.request.headers?.['pg-offset'] ??
      queryParam(exchange, 'offset'),
  );

export function isFirstPage(exchange: ApiSuccess): boolean {
  const { 'pg-after': after, 'pg-before': before } = exchange.request.headers ?? {};
  return (after ?? before) === undefined && !offsetOf(exchange);
}

export function isLastPage(exchange: ApiSuccess, { length }: List<unknown>): boolean {
  const { 'pg-after': next, 'pg-total': total } = exchange.response.headers;
  if (isByCursor(exchange)) return next === undefined;
  return (offsetOf(exchange) ?? 0) + length >= (toInteger(total) ?? Infinity);
}

/** Adds a page to a list. The first page replaces the whole list. */
export const appendPage = <T>(
  exchange: ApiSuccess,
  page: List<T>,
  known: List<T> | undefined,
  keyOf: KeyOf<T>,
): List<T> => (isFirstPage(exchange) ? page : mergeAppendingNew(page, known, keyOf));

/**
 * Merges a page into a list that is requested by offset, and whose start may be reloaded at any
 * time. Removes entries that were between those of the page, and entries after the last page.
 */
export function mergePage<T>(
  exchange: ApiSuccess,
  page: List<T>,
  known: List<T> = [],
  keyOf: KeyOf<T>,
): List<T> {
  const idOf = (one: T) => keyOf(one) ?? one;
  const indices = new Map(known.map((one, index) => [idOf(one), index]));
  const start = offsetOf(exchange) ?? 0;
  const lastIndex = page
    .map((one) => indices.get(idOf(one)))
    .findLast((index) => index !== undefined);
  const isEnd = page.length === 0 || isLastPage(exchange, page);
  const end = isEnd ? known.length : Math.max(start, (lastIndex ?? -1) + 1);

  const received = new Set(page.map(idOf));
  const isOther = (one: T) => !received.has(idOf(one));
  return [...known.slice(0, start).filter(isOther), ...page, ...known.slice(end).filter(isOther)];
}

/** Like `mergePage`, for one of several lists in a map. */
export const putPage = <T>(
  lists: Entries<List<T>>,
  key: string,
  page: List<T>,
  { exchange, keyOf }: { readonly exchange: ApiSuccess; readonly keyOf: KeyOf<T> },
): ReadonlyMap<string, List<T>> =>
  setEntryAsLatest(lists, key, mergePage(exchange, page, lists?.get(key), keyOf));
