import type { ApiRequest, ApiResponse } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { isJsonObject } from '#models/kernel/json.ts';
import type { AppAction } from '#store/appStore.ts';
import { afterEvery, appStore } from '#store/appStore.ts';
import { onSessionEnd } from '#store/session.ts';
import { endpoints } from '../endpoints.ts';

// What the member changes while a question is under way is not in its answer, which would undo it.

let turn = 0;

/** Stands for the moment at which a request is sent. */
export const nextTurn = (): number => (turn += 1);

/** The entries of a map, set or record; none are in what is not there yet. */
function entriesIn(value: unknown): ReadonlyMap<unknown, unknown> | undefined {
  if (value === undefined) return new Map();
  if (value instanceof Map) return value;
  if (value instanceof Set) return new Map(Array.from(value, (one) => [one, true]));
  return isJsonObject(value) ? new Map(Object.entries(value)) : undefined;
}

/** What differs with the changes: fields, or the entries of the map, set or record in a field. */
function changedParts(state: AppState, changes: Partial<AppState>): readonly string[] {
  return (Object.keys(changes) as (keyof AppState)[]).flatMap((field) => {
    if (changes[field] === state[field]) return [];
    const [next, present] = [entriesIn(changes[field]), entriesIn(state[field])];
    if (!next || !present) return field;
    const keys = new Set([...next.keys(), ...present.keys()]);
    return Array.from(keys)
      .filter((key) => next.get(key) !== present.get(key))
      .map((key) => `${field}/${String(key)}`);
  });
}

/** The shop is asked by a POST. */
export const isQuestion = ({ method, endpoint }: ApiRequest): boolean =>
  method === 'get' || endpoint === endpoints.shopifyGraphQL;

const isNews = ({ name, payload }: AppAction): boolean =>
  (name === 'apiSuccess' || name === 'apiError') && isQuestion(payload.request);

/** In which turn the member last changed a part. */
const changedIn = new Map<string, number>();
onSessionEnd(() => changedIn.clear());

/** Whatever changes the store is the member's doing, unless it answers a question. */
export const noteMembersChange = afterEvery((before, after, action) => {
  if (after === before || isNews(action)) return;
  const now = nextTurn();
  for (const part of changedParts(before, after)) changedIn.set(part, now);
});

/** Whether an answer would undo what the member has changed since the question. */
export const isLate = (changes: Partial<AppState>, askedIn: number): boolean =>
  changedParts(appStore.getState(), changes).some((part) => (changedIn.get(part) ?? 0) > askedIn);

type Told = readonly (readonly [field: keyof AppState, value: unknown])[];
const toldBy = new WeakMap<ApiResponse, Told>();

/** Remembers what the store holds now that it has heard an answer. */
export function noteAnswer(response: ApiResponse, changes: Partial<AppState>): void {
  const state = appStore.getState();
  const fields = Object.keys(changes) as (keyof AppState)[];
  toldBy.set(
    response,
    fields.map((field) => [field, state[field]]),
  );
}

/** Whether the store still holds it. Other answers only change entries of maps and sets, but replace anything else. */
export function isStillTrue(response: ApiResponse): boolean {
  const state = appStore.getState();
  const told = toldBy.get(response);
  const hasEntries = (value: unknown) => value instanceof Map || value instanceof Set;
  return told?.every(([field, value]) => hasEntries(value) || state[field] === value) ?? false;
}
