import type { Saved } from '#api/request/answer.ts';
import { checked } from '#api/request/answer.ts';
import { commonTexts } from '#l10n/common.ts';
import { currentSession } from '#store/session.ts';
import type { Here } from './here.ts';
import { hereAt, TaskOver } from './here.ts';
import type { Words } from './refusal.ts';
import { tellFailure } from './refusal.ts';

/** What a member reads when a task has failed, unless it says so itself; `null` if the page shows it. */
export type FailureWords = Words | null;

interface TaskSettings {
  readonly failure?: FailureWords | undefined;
  readonly place?: string;
  readonly left?: AbortSignal;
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
  const { failure = commonTexts.genericErrorMessage, place = '', left = session } = settings;
  const onFailure = async (error: unknown) => {
    if (!session.aborted) await tellFailure(error, failure);
  };
  try {
    checked(await task(hereAt({ place, left, onFailure })));
  } catch (error) {
    if (error instanceof TaskOver || (left.aborted && error === left.reason)) return undefined;
    await onFailure(error);
    return error;
  }
  return undefined;
}
