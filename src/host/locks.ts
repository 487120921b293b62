/** Lets all tabs do this one after the other. On plain http, which has no locks, each is on its own. */
export const inTurn = async (name: string, task: () => Promise<void>): Promise<void> =>
  navigator.locks ? navigator.locks.request(name, task) : task();

/** Does nothing while this or another tab is still at it. */
export const unlessBusy = async (name: string, task: () => Promise<void>): Promise<void> =>
  navigator.locks
    ? navigator.locks.request(name, { ifAvailable: true }, async (lock) => {
        if (lock) await task();
      })
    : task();
