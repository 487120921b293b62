/** Lets the page draw and answer the member. A timer would take a second where nobody sees the page. */
export const nextTurn = (): Promise<void> =>
  new Promise((resolve) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      port1.close();
      resolve();
    };
    port2.postMessage('');
  });

/** Lets the browser draw first what the page shows by now. Where nobody sees the page it draws nothing. */
export const painted = (): Promise<void> =>
  new Promise((resolve) => {
    if (document.hidden) resolve();
    else requestAnimationFrame(() => setTimeout(resolve));
  });

const LONGEST_WAIT = 1_000;

/** Runs the task when the browser has nothing to draw, within a second. Some browsers can't tell. */
export const whenIdle = (task: () => void): void => {
  if ('requestIdleCallback' in globalThis) requestIdleCallback(task, { timeout: LONGEST_WAIT });
  else setTimeout(task);
};
