import { useCallback, useContext, useLayoutEffect, useRef, useState } from 'react';
import type { Saved } from '#api/request/answer.ts';
import { PageContext } from '#navigation/pageLife.ts';
import type { Here } from './here.ts';
import type { FailureWords } from './runTask.ts';
import { runTask } from './runTask.ts';

interface TaskState {
  readonly busy: boolean;
  /** What the last run threw, until the next one begins. */
  readonly error?: unknown;
}

/**
 * What a tap does, if it takes a while: one run at a time.
 *
 *     const [saving, save] = useTask(async (here, level: Level) => {
 *       await here.save(() => saveLevel(level));
 *       here.goTo('levelSummary', {});
 *     }, texts.failedToSaveLevel);
 *
 * After a wait it reaches the member by `here` alone, who may have left. If it throws they read the words.
 */
export function useTask<Input extends readonly unknown[]>(
  task: (here: Here, ...input: Input) => Promise<Saved>,
  failure?: FailureWords,
): [TaskState, (...input: Input) => Promise<void>] {
  const { place } = useContext(PageContext);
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
      const { task: newest, failure: words } = latest.current;
      const error = await runTask((here) => newest(here, ...input), {
        failure: words,
        place,
      });
      isRunning.current = false;
      setState({ busy: false, error });
    },
    [place],
  );
  return [state, run];
}
