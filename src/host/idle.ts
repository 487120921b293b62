/** Lets the page draw and answer the member. A timer would take a second where nobody sees the page. */
export const nextTask = (): Promise<void> =>
  new Promise((resolve) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      port1.close();
      resolve();
    };
    port2.postMessage('');
  });

const LONGEST_WAIT = 1_000;

/** Lets the browser draw first what the page shows by now. It draws nothing if the member looks away. */
export const painted = (): Promise<void> =>
  new Promise((resolve) => {
    requestAnimationFrame(() => setTimeout(resolve));
    setTimeout(resolve, LONGEST_WAIT);
  });

/** Runs the task when the browser has nothing to draw, within a second. Some browsers can't tell. */
export const whenIdle = (task: () => void): void => {
  if ('requestIdleCallback' in globalThis) requestIdleCallback(task, { timeout: LONGEST_WAIT });
  else setTimeout(task);
};
