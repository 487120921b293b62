import { useCallback, useEffect, useRef, useState } from 'react';
import { reportNonServerError } from '#api/request/reportFailure.ts';

interface TaskState {
  readonly busy: boolean;
  /** What the last run threw, until the next one begins. */
  readonly error?: unknown;
}

/** A change that may fail: `const [saving, save] = useTask(async (level) => …)`. One run at a time. */
export function useTask<Input extends readonly unknown[]>(
  task: (...input: Input) => Promise<void>,
): [TaskState, (...input: Input) => Promise<void>] {
  const [state, setState] = useState<TaskState>({ busy: false });
  const latest = useRef(task);
  const running = useRef(false);
  useEffect(() => {
    latest.current = task;
  });
  const run = useCallback(async (...input: Input) => {
    if (running.current) return;
    running.current = true;
    setState({ busy: true });
    try {
      await latest.current(...input);
      setState({ busy: false });
    } catch (error) {
      reportNonServerError(error);
      setState({ busy: false, error });
    } finally {
      running.current = false;
    }
  }, []);
  return [state, run];
}
