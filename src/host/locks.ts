/**
 * Fulfilled again when the member returns. A page that the browser keeps for the way back sleeps, and with it
 * any lock that it is given on its way out: in Firefox no other page would get that one.
 */
let awake: Promise<unknown> | undefined;
addEventListener('pagehide', ({ persisted }) => {
  if (persisted) awake = new Promise((wake) => addEventListener('pageshow', wake, { once: true }));
});

/** Lets all tabs do this one after the other. On plain http, which has no locks, each is on its own. */
export async function inTurn(name: string, task: () => Promise<void>): Promise<void> {
  await awake;
  await (navigator.locks ? navigator.locks.request(name, task) : task());
}

/** Does nothing while this or another tab is still at it: then it gives false. */
export async function unlessBusy(name: string, task: () => Promise<void>): Promise<boolean> {
  await awake;
  const run = async () => {
    await task();
    return true;
  };
  return navigator.locks
    ? navigator.locks.request(name, { ifAvailable: true }, (lock) => lock !== null && run())
    : run();
}

/** Whether this or another tab is at it. */
export async function isBusy(name: string): Promise<boolean> {
  const locks = await navigator.locks?.query();
  return locks?.held?.some((lock) => lock.name === name) ?? false;
}
