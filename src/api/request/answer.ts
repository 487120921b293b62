import type { ApiResponse } from '#models/api/messages.ts';
import type { Json } from '#models/kernel/json.ts';
import { textAt } from '#models/kernel/json.ts';
import type { Kind } from '#models/kernel/kinds.ts';
import { readLeniently } from '#models/kernel/leniency.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';

export const isSuccess = ({ statusCode }: ApiResponse): boolean =>
  statusCode >= 200 && statusCode < 300;

/** The server says that there is no such thing. */
export const isNotFound = ({ statusCode, isLocal }: ApiResponse): boolean =>
  statusCode === 404 && !isLocal;

/** The server has understood, and says no: asking again changes nothing. */
export const isRefused = ({ statusCode, isLocal }: ApiResponse): boolean =>
  statusCode >= 400 && statusCode < 500 && !isLocal;

/** An answer that the app gives itself, since no server did. */
export const localAnswer = (statusCode: number, body: Json): ApiResponse => ({
  statusCode,
  body,
  headers: {},
  isLocal: true,
});

/** A request that no server answered, or that a server answered with a failure. */
export class ApiStatusError extends Error {
  override readonly name = 'ApiStatusError';
  readonly response: ApiResponse;

  constructor(
    response: ApiResponse,
    message = `The request failed with status ${response.statusCode}`,
  ) {
    super(message);
    this.response = response;
  }
}

/**
 * The answer itself if it is a success; else throws an `ApiStatusError`. A question has no success
 * without an answer that can be read; a change has been made, whatever the server says of it.
 */
export function succeeded(response: ApiResponse): ApiResponse {
  if (isSuccess(response) && !response.isUnreadable) return response;
  throw new ApiStatusError(response);
}

const isResponse = (answer: unknown): answer is ApiResponse =>
  typeof answer === 'object' && answer !== null && 'statusCode' in answer;

/** What a change gives: never whether it was made. One that was refused throws, or gives its answer. */
export type Saved = ApiResponse | readonly ApiResponse[] | void;

/** The requests' answers in what a load or a save gives. */
export const responsesIn = (outcome: unknown): readonly ApiResponse[] =>
  [outcome].flat().filter(isResponse);

/** Throws unless all the requests in it have succeeded. */
export function checked<Outcome>(outcome: Outcome): Outcome {
  responsesIn(outcome).forEach(succeeded);
  return outcome;
}

/** Reads an answer without what is odd in it, which is reported. */
export function readAnswer<T>({ body }: ApiResponse, read: () => T): T {
  const failures = new Map<string, unknown>();
  try {
    return readLeniently(body, (failure) => failures.set(String(failure), failure), read);
  } finally {
    for (const failure of failures.values()) reportCaughtError(failure);
  }
}

/** What a successful answer says, for the endpoints whose answers are not kept in the store. */
export const bodyOf = <T>(response: ApiResponse, kind: Kind<T>): T =>
  readAnswer(response, () => kind.read(succeeded(response).body));

/** What a failed answer says of its reason. */
export function errorTextOf({ body }: ApiResponse): string {
  if (body === null) return '';
  if (typeof body === 'string' || typeof body === 'number') return String(body);
  return textAt(body, 'message') ?? JSON.stringify(body);
}
