import type { ApiError, ApiSuccess } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';

/** A response, and its changes to the state, which the tables in `api/responses/` define. */
type Received<Answer> = Answer & { readonly changes: Partial<AppState> };

export const apiSuccess = (_state: AppState, { changes }: Received<ApiSuccess>) => changes;
export const apiError = (_state: AppState, { changes }: Received<ApiError>) => changes;
