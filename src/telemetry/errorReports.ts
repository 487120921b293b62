import type { ErrorScope } from '#host/developerTools.ts';
import { painted } from '#host/idle.ts';
import { mailbox } from '#models/kernel/mailbox.ts';
import { startSpan } from './spans.ts';

/** Ends what was begun for a member who has logged out. That is no failure: nobody is told of it. */
export class SessionOver extends Error {
  override readonly name = 'SessionOver';
}

interface CaughtError {
  readonly error: unknown;
  /** An answer that the app did not expect is no fault of its own. */
  readonly level: 'error' | 'warning';
}

/** They wait here until the error reports run. */
export const caughtErrors = mailbox<CaughtError>();

/** For a failure that the app has answered, and that a developer should hear of. */
export function reportCaughtError(error: unknown, level: CaughtError['level'] = 'error'): void {
  if (!(error instanceof SessionOver)) caughtErrors.put({ error, level });
}

/** Does what others must not suffer from if it fails. */
export function attempt(task: () => void): void {
  try {
    task();
  } catch (error) {
    reportCaughtError(error);
  }
}

let scope: ErrorScope = { tags: {}, user: null };

/** Whom and which device the reports are about. */
export const errorScope = (): ErrorScope => scope;
export const setErrorScope = (next: ErrorScope): void => void (scope = next);

const LONGEST_TRAIL = 50;
let trail: readonly string[] = [];

/** The pages through which the member came, the latest last. */
export const breadcrumbs = (): readonly string[] => trail;

/** Notes that the member goes to a page, and measures how soon they see it. */
export function leaveBreadcrumb(page: string): void {
  const isFirst = trail.length === 0; // it was there before anybody could measure it
  trail = [...trail, page].slice(-LONGEST_TRAIL);
  if (!isFirst) void painted().then(startSpan(page));
}
