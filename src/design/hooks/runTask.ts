import type { Saved } from '#api/request/response.ts';
import { assertAllSucceeded } from '#api/request/response.ts';
import { basicTexts } from '#l10n/basic.ts';
import { currentStack, subscribeToStack } from '#navigation/currentStack.ts';
import { currentPlace, isInStack } from '#navigation/stack.ts';
import { currentSession } from '#store/session.ts';
import type { TaskContext } from './taskContext.ts';
import { createTaskContext, TaskCanceledError } from './taskContext.ts';
import type { UserMessage } from './userFacingError.ts';
import { showError } from './userFacingError.ts';

/**
 * The message for the member if a task fails, unless the error has its own. `null` if the page
 * shows the failure.
 */
export type FailureMessage = UserMessage | null;

interface TaskSettings {
  readonly failure?: FailureMessage | undefined;
  /** The page or tab that the task belongs to. Defaults to the visible one. */
  readonly place?: string;
  /** Identifies the task for `closeFailureMessage`. */
  readonly id?: string;
}

/**
 * Returns a signal that aborts when a page or tab is closed, and a function that stops watching it.
 */
function watchPage(place: string) {
  const controller = new AbortController();
  const stop = subscribeToStack((stack) => {
    if (isInStack(stack, place)) return;
    stop();
    controller.abort();
  });
  return { pageSignal: controller.signal, stop };
}

/**
 * Runs a task outside of a component, for example from a menu. In a component, use `useTask`. If
 * the task fails, shows a message to the member and returns the error.
 */
export async function runTask(
  task: (context: TaskContext) => Promise<Saved>,
  settings: TaskSettings = {},
): Promise<unknown> {
  const session = currentSession();
  const { failure = basicTexts.genericErrorMessage } = settings;
  const place = settings.place || currentPlace(currentStack());
  const { pageSignal, stop } = watchPage(place);
  const isCanceled = (error: unknown) =>
    session.aborted ||
    error instanceof TaskCanceledError ||
    (pageSignal.aborted && error === pageSignal.reason);
  const onFailure = async (error: unknown) => {
    if (isCanceled(error)) return undefined;
    await showError(error, failure, settings.id);
    return error;
  };
  try {
    assertAllSucceeded(await task(createTaskContext({ place, pageSignal, onFailure })));
    return undefined;
  } catch (error) {
    return await onFailure(error);
  } finally {
    stop();
  }
}
