import type { Saved } from '#api/request/answer.ts';
import { checked } from '#api/request/answer.ts';
import { basicTexts } from '#l10n/basic.ts';
import { currentStack, followStack } from '#navigation/currentStack.ts';
import { isThere, placeOf } from '#navigation/stack.ts';
import { currentSession } from '#store/session.ts';
import type { Here } from './here.ts';
import { hereAt, TaskOver } from './here.ts';
import type { Words } from './refusal.ts';
import { tellFailure } from './refusal.ts';

/** What a member reads when a task has failed, unless it says so itself; `null` if the page shows it. */
export type FailureWords = Words | null;

interface TaskSettings {
  readonly failure?: FailureWords | undefined;
  /** The page, or the tab, to which it belongs: else to what the member sees. */
  readonly place?: string;
}

/** Tells when a page or tab is no longer open, until `stop` is called. */
function followLeaving(place: string) {
  const visit = new AbortController();
  const stop = followStack((stack) => {
    if (isThere(stack, place)) return;
    stop();
    visit.abort();
  });
  return { left: visit.signal, stop };
}

/**
 * Does what a tap asks for outside of a component, as a menu does; `useTask` is for all others. Tells the
 * member if it fails, and gives what was thrown.
 */
export async function runTask(
  task: (here: Here) => Promise<Saved>,
  settings: TaskSettings = {},
): Promise<unknown> {
  const session = currentSession();
  const { failure = basicTexts.genericErrorMessage } = settings;
  const place = settings.place || placeOf(currentStack());
  const { left, stop } = followLeaving(place);
  const isOver = (error: unknown) =>
    session.aborted || error instanceof TaskOver || (left.aborted && error === left.reason);
  const onFailure = async (error: unknown) => {
    if (isOver(error)) return undefined;
    await tellFailure(error, failure);
    return error;
  };
  try {
    checked(await task(hereAt({ place, left, onFailure })));
    return undefined;
  } catch (error) {
    return await onFailure(error);
  } finally {
    stop();
  }
}
