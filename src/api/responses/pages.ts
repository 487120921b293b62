import type { ApiSuccess } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { mergeAppendingNew } from '#store/changes/lists.ts';
import { putEntry } from '#store/changes/maps.ts';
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
export const askedFromStart: FirstPageRule = ({ request }) =>
  request.headers?.['pg-offset'] === '0';
export const queriedFromStart: FirstPageRule = (answer) =>
  (queryText(answer, 'offset') ?? '0') === '0';
export const answeredFromStart: FirstPageRule = (answer) => pageHeader(answer, 'pg-offset') === 0;

/** What a later page does to the list. */
type Merge<T> = (page: readonly T[], list: readonly T[] | undefined) => readonly T[];

export const append = <T>(page: readonly T[], list: readonly T[] = []): readonly T[] => [
  ...list,
  ...page,
];

/** What the page brings again moves to the end. */
export const appendNew =
  <T>(keyOf: (one: T) => unknown): Merge<T> =>
  (page, list) =>
    mergeAppendingNew(page, list, keyOf);

/** `momentOf` is asked once for each, and may have to read a text. */
export function newestFirst<T>(all: readonly T[], momentOf: (one: T) => DateTime): readonly T[] {
  const moments = new Map(all.map((one) => [one, momentOf(one)]));
  return all.toSorted((one, other) => moments.get(other)! - moments.get(one)!);
}

interface DatedList<T> {
  readonly known: readonly T[] | undefined;
  readonly keyOf: (one: T) => unknown;
  readonly momentOf: (one: T) => DateTime;
}

/**
 * Puts a page into a list that is told from the newest on. Its start may be read again at any time, which
 * says nothing of what is older than the page: that stays as it was.
 */
export function putDatedPage<T>(
  answer: ApiSuccess,
  page: readonly T[],
  { known = [], keyOf, momentOf }: DatedList<T>,
): readonly T[] {
  const oldest = page.at(-1);
  const isWhole = page.length >= (pageHeader(answer, 'pg-total') ?? 0);
  const end = oldest === undefined || isWhole ? -Infinity : momentOf(oldest);
  const others = answeredFromStart(answer) ? known.filter((one) => momentOf(one) < end) : known;
  return newestFirst(mergeAppendingNew(page, others, keyOf), momentOf);
}

/** Puts the first page under a key, or adds a later one to what stands there. */
export const putPage = <T>(
  lists: Entries<readonly T[]>,
  key: string,
  received: readonly T[],
  isFirst: boolean,
): ReadonlyMap<string, readonly T[]> =>
  putEntry(lists, key, isFirst ? received : append(received, lists?.get(key)));

type ElementOf<List> = NonNullable<List> extends readonly (infer Element)[] ? Element : never;
type ListField = {
  [Name in keyof AppState]: NonNullable<AppState[Name]> extends readonly unknown[] ? Name : never;
}[keyof AppState];

/** `page('activityFeed', sparseList(Activity), withoutNextCursor, append)` */
export const page =
  <Name extends ListField>(
    field: Name,
    reader: Reader<readonly ElementOf<AppState[Name]>[]>,
    isFirst: FirstPageRule,
    merge: Merge<ElementOf<AppState[Name]>>,
  ): AnswerReducer =>
  (state, answer) => {
    const received = reader.read(answer.response.body);
    const list = state[field] as readonly ElementOf<AppState[Name]>[] | undefined;
    return { [field]: isFirst(answer) ? received : merge(received, list) };
  };

/** The same for a field with a list under each value of a path parameter. */
export const pageUnder =
  <Name extends MapField>(
    field: Name,
    keyParam: string,
    reader: Reader<readonly ElementOf<EntryOf<Name>>[]>,
    isFirst: FirstPageRule,
    merge: Merge<ElementOf<EntryOf<Name>>>,
  ): AnswerReducer =>
  (state, answer) => {
    type List = readonly ElementOf<EntryOf<Name>>[];
    const received = reader.read(answer.response.body);
    const lists = state[field] as Entries<List>;
    const key = param(answer.request, keyParam);
    const list = isFirst(answer) ? received : merge(received, lists?.get(key));
    return { [field]: putEntry(lists, key, list) };
  };
