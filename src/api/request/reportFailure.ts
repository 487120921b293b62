import { reportCaughtError } from '#telemetry/errorReports.ts';
import { ApiStatusError } from './answer.ts';

/** A lost connection, or a failure of the server: the same request may well succeed later. */
export const isServersConcern = (error: unknown): boolean =>
  error instanceof ApiStatusError &&
  (error.response.isLocal === true || error.response.statusCode >= 500);

/** Reports what a developer of the app can mend. */
export function reportNonServerError(error: unknown): void {
  const isUnreadable = error instanceof ApiStatusError && error.response.isUnreadable;
  if (isUnreadable || !isServersConcern(error)) reportCaughtError(error, 'warning');
}
