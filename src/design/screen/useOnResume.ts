import { useEffect, useEffectEvent } from 'react';
import { followAppLifecycle } from '#host/lifecycle.ts';

/** Runs whenever the member comes back to the app while the page is there: `useOnResume(load.reload)`. */
export function useOnResume(action: () => void): void {
  const resume = useEffectEvent(action);
  useEffect(() => followAppLifecycle((state) => state === 'resumed' && resume()), []);
}
