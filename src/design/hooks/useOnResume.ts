import { useEffect, useEffectEvent } from 'react';
import { subscribeToAppLifecycle } from '#host/lifecycle.ts';

/** Calls the function whenever the member returns to the app: `useOnResume(load.reload)`. */
export function useOnResume(action: () => void): void {
  const resume = useEffectEvent(action);
  useEffect(() => subscribeToAppLifecycle((state) => state === 'resumed' && resume()), []);
}
