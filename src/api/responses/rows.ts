import type { Endpoint } from '#models/api/endpoint.ts';
import type { ApiSuccess, Method } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { setEntryAsLatest, setEntryIfAbsent } from '#store/changes/maps.ts';
import { pathParam, requireValue } from './parts.ts';
import type { Reader } from './readers.ts';

/** Returns the changes of the state for a response. Throws if the response is invalid. */
export type ResponseReducer = (state: AppState, exchange: ApiSuccess) => Partial<AppState>;

export interface ResponseRow {
  readonly endpoint: Endpoint;
  /** The HTTP methods to which the reducer applies. Defaults to all. */
  readonly methods?: readonly Method[];
  readonly reduce: ResponseReducer;
}

/**
 * Adds a reducer for an endpoint:
 * `on(endpoints.favorites, replace('favorites', list(Favorite)), 'get')`
 */
export const on = (
  endpoint: Endpoint,
  reduce: ResponseReducer,
  ...methods: readonly Method[]
): ResponseRow => (methods.length === 0 ? { endpoint, reduce } : { endpoint, reduce, methods });

/** Combines several reducers for one response. Each must change different fields. */
export const combineReducers =
  (...reducers: readonly ResponseReducer[]): ResponseReducer =>
  (state, exchange) =>
    Object.assign({}, ...reducers.map((reduce) => reduce(state, exchange))) as Partial<AppState>;

/** Replaces a field with the body of the response. */
export const replace =
  <Name extends keyof AppState>(
    field: Name,
    reader: Reader<NonNullable<AppState[Name]> | undefined>,
  ): ResponseReducer =>
  (_state, { response, isOutdated }) => {
    const value = reader.read(response.body);
    return value === undefined || isOutdated ? {} : { [field]: value };
  };

type MapField = {
  [Name in keyof AppState]: NonNullable<AppState[Name]> extends ReadonlyMap<string, unknown>
    ? Name
    : never;
}[keyof AppState];
type EntryOf<Name extends keyof AppState> =
  NonNullable<AppState[Name]> extends ReadonlyMap<string, infer Entry> ? Entry : never;
export type Entries<Entry> = ReadonlyMap<string, Entry> | undefined;

/** The key of an entry: the name of a path parameter, or a function that returns the key. */
type Key<Entry> = string | ((entry: Entry) => string | undefined);

const keyFor = <Entry>(key: Key<Entry>, entry: Entry, { request }: ApiSuccess): string =>
  typeof key === 'string' ? pathParam(request, key) : requireValue(key(entry), 'key');

const changeUnder =
  (put: typeof setEntryAsLatest) =>
  <Name extends MapField>(
    field: Name,
    key: Key<EntryOf<Name>>,
    reader: Reader<EntryOf<Name> | undefined>,
  ): ResponseReducer =>
  (state, exchange) => {
    const entry = reader.read(exchange.response.body);
    if (entry === undefined) return {};
    const entries = state[field] as Entries<EntryOf<Name>>;
    return { [field]: put(entries, keyFor(key, entry, exchange), entry) };
  };

/** Stores the response as one entry of a map: `putUnder('userProfiles', 'userId', Profile)` */
export const putUnder = changeUnder(setEntryAsLatest);

/** Like `putUnder`, but doesn't change an existing entry. */
export const addUnder = changeUnder(setEntryIfAbsent);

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

/** Stores each item of the response under its own key. Other entries stay. */
export const putEach =
  <Name extends MapField>(
    field: Name,
    keyOf: (entry: EntryOf<Name>) => string | undefined,
    reader: Reader<readonly EntryOf<Name>[] | undefined>,
  ): ResponseReducer =>
  (state, { response }) => {
    const added = reader.read(response.body);
    return added ? { [field]: putAll(state[field] as Entries<EntryOf<Name>>, added, keyOf) } : {};
  };
