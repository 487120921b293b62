import { useEffect, useEffectEvent } from 'react';

/** Does something as soon as a condition holds, and each time it holds anew: `useWhen(isOver, close)`. */
export function useWhen(condition: boolean, action: () => void): void {
  const act = useEffectEvent(action);
  useEffect(() => {
    if (condition) act();
  }, [condition]);
}

/** Does something once, when its component is there. */
export const useOnArrival = (action: () => void): void => useWhen(true, action);
