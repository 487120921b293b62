import { reportNonServerError } from '#api/request/reportFailure.ts';
import { showAlert } from '../layer/showAppModal.tsx';
import { showAppSnackBar } from '../layer/showAppSnackBar.ts';
import { TaskCanceledError } from './taskContext.ts';

/** A message for the member: a string for a snackbar, a title and a text for a dialog. */
export type UserMessage = string | readonly [title: string, message: string];

interface UserFacingErrorOptions extends ErrorOptions {
  /** The field that the member has to correct. `useDraft` shows the message there. */
  readonly field?: string;
}

/** An error with a message for the member: `throw new UserFacingError(texts.orderNotFound)` */
export class UserFacingError extends Error {
  override readonly name: string = 'UserFacingError';
  readonly userMessage: UserMessage;
  readonly field: string | undefined;

  constructor(userMessage: UserMessage, { field, ...options }: UserFacingErrorOptions = {}) {
    super([userMessage].flat().join(': '), options);
    this.userMessage = userMessage;
    this.field = field;
  }
}

/**
 * Gives any other error a message for the member:
 * `saveX().catch(withErrorMessage(texts.failedToSaveX))`
 */
export const withErrorMessage =
  (userMessage: UserMessage) =>
  (cause: unknown): never => {
    throw cause instanceof UserFacingError || cause instanceof TaskCanceledError
      ? cause
      : new UserFacingError(userMessage, { cause });
  };

/**
 * Shows the member why something failed, and reports errors that a developer can fix. Waits until a
 * dialog is closed. `failedAction` identifies the action for `closeFailureMessage`.
 */
export async function showError(
  error: unknown,
  defaultMessage: UserMessage | null,
  failedAction?: string,
): Promise<void> {
  const isUserFacing = error instanceof UserFacingError;
  const cause = isUserFacing ? error.cause : error;
  if (cause !== undefined) reportNonServerError(cause);
  const userMessage = isUserFacing ? error.userMessage : defaultMessage;
  if (typeof userMessage === 'string') showAppSnackBar(userMessage, { failedAction });
  else if (userMessage) await showAlert(...userMessage);
}
