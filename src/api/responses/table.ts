import type { Endpoint } from '#models/api/endpoint.ts';
import { accountRows } from './account.ts';
import type { AnswerReducer, ResponseRow } from './rows.ts';

const rows = new Map<Endpoint, ResponseRow[]>();
for (const row of [accountRows].flat())
  rows.set(row.endpoint, [...(rows.get(row.endpoint) ?? []), row]);

/** Finds the place of an answer in the state. Answers without a row are their callers' own. */
export const reduceAnswer: AnswerReducer = (state, answer) => {
  const { endpoint, method } = answer.request;
  const row = rows.get(endpoint)?.find(({ methods }) => methods?.includes(method) ?? true);
  return row ? row.reduce(state, answer) : {};
};
