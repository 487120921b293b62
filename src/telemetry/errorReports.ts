import { namedLogger } from './logger.ts';

const log = namedLogger('ErrorReports');

/** For a failure that the app has answered, and that a developer should hear of. */
export function reportCaughtError(error: unknown): void {
  log.error(error instanceof Error ? (error.stack ?? error.message) : String(error));
}
