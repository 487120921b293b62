import type { ApiRequest } from '#models/api/messages.ts';
import { onSessionEnd } from '#store/session.ts';
import { buildRequestUrl, requestKey } from './requestUrl.ts';

// Answers overtake each other. One that is older than what the store has heard since would undo it.

let turn = 0;
/** In which turn the question was asked whose answer the store has. */
const asked = new Map<string, number>();
/** In which turn the member last changed something, by address. */
const changed = new Map<string, number>();
onSessionEnd(() => {
  asked.clear();
  changed.clear();
});

/** Stands for the moment at which a request is sent. */
export const nextTurn = (): number => (turn += 1);

/** Remembers a success that the store hears of. */
export function noteAnswer(request: ApiRequest, sentIn: number): void {
  if (request.method === 'get') asked.set(requestKey(request), sentIn);
  else changed.set(buildRequestUrl({ ...request, query: {} }), nextTurn());
}

/** Whether the store has heard something newer of the same since the question was asked. */
export function isOutdated(request: ApiRequest, sentIn: number): boolean {
  if (request.method !== 'get') return false;
  if ((asked.get(requestKey(request)) ?? 0) > sentIn) return true;
  const address = buildRequestUrl({ ...request, query: {} });
  return [...changed].some(
    ([one, changedIn]) => changedIn > sentIn && `${one}/`.startsWith(`${address}/`),
  );
}
