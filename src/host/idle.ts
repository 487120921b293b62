const LONGEST_WAIT = 1_000;

/** Runs the task when the browser has nothing to draw, within a second. Some browsers can't tell. */
export const whenIdle = (task: () => void): void => {
  if ('requestIdleCallback' in globalThis) requestIdleCallback(task, { timeout: LONGEST_WAIT });
  else setTimeout(task);
};
