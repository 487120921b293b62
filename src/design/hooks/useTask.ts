import { useCallback, useContext, useId, useLayoutEffect, useRef, useState } from 'react';
import type { Saved } from '#api/request/response.ts';
import { PageContext } from '#navigation/pageContext.ts';
import { closeFailureMessage } from '../layer/showAppSnackBar.ts';
import type { FailureMessage } from './runTask.ts';
import { runTask } from './runTask.ts';
import type { TaskContext } from './taskContext.ts';

interface TaskState {
  readonly busy: boolean;
  /** The error of the last run. Cleared when the next one starts. */
  readonly error?: unknown;
}

/**
 * Runs an action that takes a while, one run at a time.
 *
 *     const [saving, save] = useTask(async (context, level: Level) => {
 *       await context.save(() => saveLevel(level));
 *       context.goTo('levelSummary', {});
 *     }, texts.failedToSaveLevel);
 *
 * The member may leave the page while the task waits, so navigate and show messages only through
 * `context`. If the task throws, the member sees the failure message.
 */
export function useTask<Input extends readonly unknown[]>(
  task: (context: TaskContext, ...input: Input) => Promise<Saved>,
  failure?: FailureMessage,
): [TaskState, (...input: Input) => Promise<void>] {
  const { place } = useContext(PageContext);
  const id = useId();
  const [state, setState] = useState<TaskState>({ busy: false });
  const latest = useRef({ task, failure });
  const isRunning = useRef(false);
  useLayoutEffect(() => {
    latest.current = { task, failure };
  });
  const run = useCallback(
    async (...input: Input) => {
      if (isRunning.current) return;
      isRunning.current = true;
      setState({ busy: true });
      const { task: latestTask, failure: message } = latest.current;
      closeFailureMessage(id);
      const error = await runTask((context) => latestTask(context, ...input), {
        failure: message,
        place,
        id,
      });
      isRunning.current = false;
      setState({ busy: false, error });
    },
    [place, id],
  );
  return [state, run];
}
