import type { Endpoint } from '#models/api/endpoint.ts';
import type { ApiSuccess, Method } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import type { Kind } from '#models/kernel/kinds.ts';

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

/** The field becomes what the answer says. */
export const replace =
  <Name extends keyof AppState>(
    field: Name,
    kind: Kind<NonNullable<AppState[Name]>>,
  ): AnswerReducer =>
  (_state, { response }) => ({ [field]: kind.read(response.body) });

type MapField = {
  [Name in keyof AppState]: NonNullable<AppState[Name]> extends ReadonlyMap<string, unknown>
    ? Name
    : never;
}[keyof AppState];
type EntryOf<Name extends keyof AppState> =
  NonNullable<AppState[Name]> extends ReadonlyMap<string, infer Entry> ? Entry : never;

/** What the answer says goes under the key that the request's path parameter names. */
export const putUnder =
  <Name extends MapField>(field: Name, param: string, kind: Kind<EntryOf<Name>>): AnswerReducer =>
  (state, { request, response }) => {
    const key = request.params?.[param];
    if (key === undefined) return {};
    const entries = new Map(state[field] as ReadonlyMap<string, unknown> | undefined);
    return { [field]: entries.set(key, kind.read(response.body)) };
  };
