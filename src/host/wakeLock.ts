import { subscribeToAppLifecycle } from './lifecycle.ts';

/** Keeps the screen on until the returned function is called. */
export function keepScreenAwake(): () => void {
  let isOver = false;
  let lock: WakeLockSentinel | undefined;
  // Request the lock again when the member returns, because browsers release it when the page is
  // hidden. They may also refuse it to save power.
  const requestLock = async () => {
    lock = await navigator.wakeLock?.request('screen').catch(() => undefined);
    if (isOver) await lock?.release();
  };
  void requestLock();
  const unsubscribe = subscribeToAppLifecycle((state) => {
    if (state === 'resumed') void requestLock();
  });
  return () => {
    isOver = true;
    unsubscribe();
    void lock?.release();
  };
}
