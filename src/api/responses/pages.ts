import type { ApiSuccess } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { mergeAppendingNew, without } from '#store/changes/lists.ts';
import { putLatest } from '#store/changes/maps.ts';
import { hasQuery, pageHeader, param, queryText, toInteger } from './parts.ts';
import type { Reader } from './readers.ts';
import type { AnswerReducer, Entries, EntryOf, MapField } from './rows.ts';

/**
 * Whether an answer holds the first page of its list: that one replaces what the list held. Each
 * address has its own way of telling.
 */
type FirstPageRule = (answer: ApiSuccess) => boolean;

export const withoutCursor: FirstPageRule = ({ request }) =>
  request.headers?.['pg-after'] === undefined && request.headers?.['pg-before'] === undefined;
export const withoutNextCursor: FirstPageRule = ({ request }) =>
  request.headers?.['pg-after'] === undefined;
export const queryStartsAt0: FirstPageRule = (answer) =>
  (queryText(answer, 'offset') ?? '0') === '0';
export const answerStartsAt0: FirstPageRule = (answer) => pageHeader(answer, 'pg-offset') === 0;

/** What a later page brings again is the same entry, and moves to where it stands there. */
type KeyOf<T> = (one: T) => unknown;
type List<T> = readonly T[];

/** How many entries stand before the page: the answer tells it, or else the question. */
const offsetOf = (answer: ApiSuccess): number | undefined =>
  toInteger(
    answer.response.headers['pg-offset'] ??
      answer.request.headers?.['pg-offset'] ??
      queryText(answer, 'offset'),
  );

export const isLast = (answer: ApiSuccess, { length }: List<unknown>): boolean =>
  (offsetOf(answer) ?? 0) + length >= (toInteger(answer.response.headers['pg-total']) ?? Infinity);

/** The place of an entry, or the end of the list if it isn't there. */
function placeIn<T>(list: List<T>, entry: T | undefined, keyOf: KeyOf<T>): number {
  const key = entry && keyOf(entry);
  const at = key === undefined ? -1 : list.findIndex((one) => keyOf(one) === key);
  return at < 0 ? list.length : at;
}

interface Part<T> {
  readonly page: List<T>;
  /** How many stand before it. */
  readonly start: number;
  readonly isLast: boolean;
}

/**
 * Puts a page into a list that keeps the order of the cloud, and whose start may be read again at any time. The
 * page speaks for its places: what stands before them stays, and so does what followed its last entry so far.
 * Nothing follows the last page, nor an entry that nobody knew.
 */
function putPart<T>(known: List<T>, { page, start, isLast }: Part<T>, keyOf: KeyOf<T>): List<T> {
  const begun = mergeAppendingNew(page, known.slice(0, start), keyOf);
  if (isLast) return begun;
  const received = new Set(page.map(keyOf));
  const after = known.slice(Math.max(start, placeIn(known, page.at(-1), keyOf) + 1));
  return [...begun, ...without(after, (one) => received.has(keyOf(one)))];
}

/** For a list that is asked for by offset. */
export function putByOffset<T>(
  answer: ApiSuccess,
  page: List<T>,
  known: List<T> = [],
  keyOf: KeyOf<T>,
): List<T> {
  const start = offsetOf(answer) ?? known.length;
  return putPart(known, { page, start, isLast: isLast(answer, page) }, keyOf);
}

/**
 * For a list whose answers name the page that follows; who asks for a few entries alone isn't told. A page stands
 * where the first of its entries does that is known.
 */
export function putByCursor<T>(
  answer: ApiSuccess,
  page: List<T>,
  known: List<T> = [],
  keyOf: KeyOf<T>,
): List<T> {
  const start = withoutCursor(answer)
    ? 0
    : Math.min(...page.map((one) => placeIn(known, one, keyOf)));
  const isAll = answer.response.headers['pg-after'] === undefined && !hasQuery(answer, 'limit');
  return putPart(known, { page, start, isLast: isAll }, keyOf);
}

/** The same for one of several lists, each under its key. */
export const putPage = <T>(
  lists: Entries<List<T>>,
  key: string,
  page: List<T>,
  { answer, keyOf }: { readonly answer: ApiSuccess; readonly keyOf: KeyOf<T> },
): ReadonlyMap<string, List<T>> =>
  putLatest(lists, key, putByOffset(answer, page, lists?.get(key), keyOf));

type ElementOf<List> = NonNullable<List> extends readonly (infer Element)[] ? Element : never;
type ListField = {
  [Name in keyof AppState]: NonNullable<AppState[Name]> extends readonly unknown[] ? Name : never;
}[keyof AppState];

/** `page('facebookFriends', list(User), withoutNextCursor, (user) => user.userId)` */
export const page =
  <Name extends ListField>(
    field: Name,
    reader: Reader<readonly ElementOf<AppState[Name]>[]>,
    isFirst: FirstPageRule,
    keyOf: KeyOf<ElementOf<AppState[Name]>>,
  ): AnswerReducer =>
  (state, answer) => {
    const received = reader.read(answer.response.body);
    const list = state[field] as typeof received | undefined;
    return { [field]: isFirst(answer) ? received : mergeAppendingNew(received, list, keyOf) };
  };

/** The same for a field with a list under each value of a path parameter. */
export const pageUnder =
  <Name extends MapField>(
    field: Name,
    keyParam: string,
    reader: Reader<readonly ElementOf<EntryOf<Name>>[]>,
    isFirst: FirstPageRule,
    keyOf: KeyOf<ElementOf<EntryOf<Name>>>,
  ): AnswerReducer =>
  (state, answer) => {
    type List = readonly ElementOf<EntryOf<Name>>[];
    const received = reader.read(answer.response.body);
    const lists = state[field] as Entries<List>;
    const key = param(answer.request, keyParam);
    const all = isFirst(answer) ? received : mergeAppendingNew(received, lists?.get(key), keyOf);
    return { [field]: putLatest(lists, key, all) };
  };
