/**
 * Lets the browser render and handle input before the caller continues. Doesn't use a timer,
 * because browsers delay timers by up to a second while the page is hidden.
 */
export const nextTask = (): Promise<void> =>
  new Promise((resolve) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      port1.close();
      resolve();
    };
    port2.postMessage('');
  });

const MAX_WAIT_MS = 1_000;

/**
 * Waits until the browser has rendered the current state of the page, or for a second. Hidden pages
 * aren't rendered.
 */
export const painted = (): Promise<void> =>
  new Promise((resolve) => {
    requestAnimationFrame(() => setTimeout(resolve));
    setTimeout(resolve, MAX_WAIT_MS);
  });

/**
 * Runs the task when the browser is idle, or after a second. Browsers that don't report idle time
 * run it without waiting for it.
 */
export const whenIdle = (task: () => void): void => {
  if ('requestIdleCallback' in globalThis) requestIdleCallback(task, { timeout: MAX_WAIT_MS });
  else setTimeout(task);
};
