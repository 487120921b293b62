import type { Endpoint } from '#models/api/endpoint.ts';
import type { ApiSuccess, Method } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { fillEntry, putLatest } from '#store/changes/maps.ts';
import { param, required } from './parts.ts';
import type { Reader } from './readers.ts';

/** What an answer changes in the state. One that does not read throws, and then changes nothing. */
export type AnswerReducer = (state: AppState, answer: ApiSuccess) => Partial<AppState>;

export interface ResponseRow {
  readonly endpoint: Endpoint;
  /** For the answers to these methods; else for all. */
  readonly methods?: readonly Method[];
  readonly reduce: AnswerReducer;
}

/** `on(endpoints.favorites, replace('favorites', list(Favorite)), 'get')` */
export const on = (
  endpoint: Endpoint,
  reduce: AnswerReducer,
  ...methods: readonly Method[]
): ResponseRow => (methods.length === 0 ? { endpoint, reduce } : { endpoint, reduce, methods });

/** Several changes from one answer, each of fields of its own. */
export const together =
  (...reducers: readonly AnswerReducer[]): AnswerReducer =>
  (state, answer) =>
    Object.assign({}, ...reducers.map((reduce) => reduce(state, answer))) as Partial<AppState>;

/** The field becomes what the answer says. */
export const replace =
  <Name extends keyof AppState>(
    field: Name,
    reader: Reader<NonNullable<AppState[Name]> | undefined>,
  ): AnswerReducer =>
  (_state, { response, isOvertaken }) => {
    const value = reader.read(response.body);
    return value === undefined || isOvertaken ? {} : { [field]: value };
  };

export type MapField = {
  [Name in keyof AppState]: NonNullable<AppState[Name]> extends ReadonlyMap<string, unknown>
    ? Name
    : never;
}[keyof AppState];
export type EntryOf<Name extends keyof AppState> =
  NonNullable<AppState[Name]> extends ReadonlyMap<string, infer Entry> ? Entry : never;
export type Entries<Entry> = ReadonlyMap<string, Entry> | undefined;

/** Where an entry stands: under the value of a path parameter, or under one of its own. */
type Key<Entry> = string | ((entry: Entry) => string | undefined);

const keyFor = <Entry>(key: Key<Entry>, entry: Entry, { request }: ApiSuccess): string =>
  typeof key === 'string' ? param(request, key) : required(key(entry), 'a key');

const changeUnder =
  (put: typeof putLatest) =>
  <Name extends MapField>(
    field: Name,
    key: Key<EntryOf<Name>>,
    reader: Reader<EntryOf<Name> | undefined>,
  ): AnswerReducer =>
  (state, answer) => {
    const entry = reader.read(answer.response.body);
    if (entry === undefined) return {};
    const entries = state[field] as Entries<EntryOf<Name>>;
    return { [field]: put(entries, keyFor(key, entry, answer), entry) };
  };

/** `putUnder('userProfiles', 'userId', Profile)`: one entry of the field is what the answer says. */
export const putUnder = changeUnder(putLatest);

/** The same, but an entry that is there already stays as it is. */
export const addUnder = changeUnder(fillEntry);

/** Puts each entry under its own key. Those without a key are left out. */
export function putAll<Entry>(
  entries: Entries<Entry>,
  added: readonly Entry[],
  keyOf: (entry: Entry) => string | undefined,
): ReadonlyMap<string, Entry> {
  const next = new Map(entries);
  for (const entry of added) {
    const key = keyOf(entry);
    if (key !== undefined) next.set(key, entry);
  }
  return next;
}

/** The entries that the answer lists go each under its own key; the others stay. */
export const putEach =
  <Name extends MapField>(
    field: Name,
    keyOf: (entry: EntryOf<Name>) => string | undefined,
    reader: Reader<readonly EntryOf<Name>[] | undefined>,
  ): AnswerReducer =>
  (state, { response }) => {
    const added = reader.read(response.body);
    return added ? { [field]: putAll(state[field] as Entries<EntryOf<Name>>, added, keyOf) } : {};
  };
