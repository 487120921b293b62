import { reportCaughtError } from '#telemetry/errorReports.ts';
import { ApiStatusError } from './answer.ts';

/** Reports what a developer of the app can mend: no lost connection, and no failure of a server. */
export function reportNonServerError(error: unknown): void {
  const response = error instanceof ApiStatusError ? error.response : undefined;
  const isServersConcern = response && (response.isLocal || response.statusCode >= 500);
  const isReported = response?.isUnreadable;
  if (!isServersConcern && !isReported) reportCaughtError(error);
}
