import type { ApiSuccess } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { mergeAppendingNew } from '#store/changes/lists.ts';
import { putLatest } from '#store/changes/maps.ts';
import { pageHeader, param, queryText } from './parts.ts';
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
export const headerStartsAt0: FirstPageRule = ({ request }) =>
  request.headers?.['pg-offset'] === '0';
export const queryStartsAt0: FirstPageRule = (answer) =>
  (queryText(answer, 'offset') ?? '0') === '0';
export const answerStartsAt0: FirstPageRule = (answer) => pageHeader(answer, 'pg-offset') === 0;

/** `momentOf` is asked once for each, and may have to read a text. */
export function newestFirst<T>(all: readonly T[], momentOf: (one: T) => DateTime): readonly T[] {
  const moments = new Map(all.map((one) => [one, momentOf(one)]));
  return all.toSorted((one, other) => moments.get(other)! - moments.get(one)!);
}

/** What a later page brings again is the same entry, and moves to the end. */
type KeyOf<T> = (one: T) => unknown;

interface DatedList<T> {
  readonly known: readonly T[] | undefined;
  readonly keyOf: KeyOf<T>;
  readonly momentOf: (one: T) => DateTime;
}

export const isLast = (answer: ApiSuccess, { length }: readonly unknown[]): boolean =>
  (pageHeader(answer, 'pg-offset') ?? 0) + length >= (pageHeader(answer, 'pg-total') ?? Infinity);

/**
 * Puts a page into a list that is told from the newest on, and whose start may be read again at any time. The
 * page speaks for all between its first and its last entry, not for others as old as these, and the last page
 * for all that is older.
 */
export function putDatedPage<T>(
  answer: ApiSuccess,
  page: readonly T[],
  { known = [], keyOf, momentOf }: DatedList<T>,
): readonly T[] {
  const isFirst = answerStartsAt0(answer);
  if (page.length === 0) return isFirst ? [] : known;
  const received = new Set(page.map(keyOf));
  // How many are missing between a new start and what it doesn't reach, nobody knows: that loads again.
  const isApart = isFirst && !known.some((one) => received.has(keyOf(one)));
  const start = isFirst ? Infinity : momentOf(page[0]!);
  const end = isApart || isLast(answer, page) ? -Infinity : momentOf(page.at(-1)!);
  const others = known.filter((one) => momentOf(one) >= start || momentOf(one) <= end);
  return newestFirst(mergeAppendingNew(page, others, keyOf), momentOf);
}

/** Puts the first page under a key, or adds a later one to what stands there. */
export const putPage = <T>(
  lists: Entries<readonly T[]>,
  key: string,
  received: readonly T[],
  { isFirst, keyOf }: { readonly isFirst: boolean; readonly keyOf: KeyOf<T> },
): ReadonlyMap<string, readonly T[]> =>
  putLatest(lists, key, isFirst ? received : mergeAppendingNew(received, lists?.get(key), keyOf));

type ElementOf<List> = NonNullable<List> extends readonly (infer Element)[] ? Element : never;
type ListField = {
  [Name in keyof AppState]: NonNullable<AppState[Name]> extends readonly unknown[] ? Name : never;
}[keyof AppState];

/** `page('activityFeed', sparseList(Activity), withoutNextCursor, (one) => one.activityId)` */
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
    const page = { isFirst: isFirst(answer), keyOf };
    return { [field]: putPage(lists, param(answer.request, keyParam), received, page) };
  };
