import type { ErrorScope } from '#host/developerTools.ts';
import { painted } from '#host/idle.ts';
import { createBufferedChannel } from '#models/kernel/bufferedChannel.ts';
import { startSpan } from './spans.ts';

/**
 * Thrown to cancel pending work of a member who has logged out. It is neither shown nor reported.
 */
export class SessionEndedError extends Error {
  override readonly name = 'SessionEndedError';
}

interface CaughtError {
  readonly error: unknown;
  /** `warning` if the cause is an unexpected response, not a bug in the app. */
  readonly level: 'error' | 'warning';
}

/** Buffers errors until error reporting has started. */
export const caughtErrors = createBufferedChannel<CaughtError>();

/** Reports an error that the app has already handled. */
export function reportCaughtError(error: unknown, level: CaughtError['level'] = 'error'): void {
  if (!(error instanceof SessionEndedError)) caughtErrors.put({ error, level });
}

/** Runs a task. If it throws, the error is reported instead. */
export function runSafely(task: () => void): void {
  try {
    task();
  } catch (error) {
    reportCaughtError(error);
  }
}

let scope: ErrorScope = { tags: {}, user: null };

/** Returns the tags and the user that are attached to error reports. */
export const errorScope = (): ErrorScope => scope;
export const setErrorScope = (next: ErrorScope): void => void (scope = next);

const MAX_TRAIL = 50;
let trail: readonly string[] = [];

/** Returns the pages that the member has visited, the latest last. */
export const breadcrumbs = (): readonly string[] => trail;

/** Records that a page opens, and measures the time until it is painted. */
export function leaveBreadcrumb(page: string): void {
  const isFirst = trail.length === 0; // the first page opened before this code was loaded
  trail = [...trail, page].slice(-MAX_TRAIL);
  if (!isFirst) void painted().then(startSpan(page));
}
