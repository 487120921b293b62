import { followAppLifecycle } from './lifecycle.ts';

/** Lets the screen not go dark until the returned function is called. */
export function keepScreenAwake(): () => void {
  let isOver = false;
  let lock: WakeLockSentinel | undefined;
  // A browser takes it back whenever the member leaves the app, and may refuse it to save power.
  const ask = async () => {
    lock = await navigator.wakeLock?.request('screen').catch(() => undefined);
    if (isOver) await lock?.release();
  };
  void ask();
  const stopFollowing = followAppLifecycle((state) => {
    if (state === 'resumed') void ask();
  });
  return () => {
    isOver = true;
    stopFollowing();
    void lock?.release();
  };
}
