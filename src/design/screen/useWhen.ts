import { useEffect, useEffectEvent, useRef } from 'react';

/** Does something as soon as a condition holds, and each time it holds anew: `useWhen(isOver, close)`. */
export function useWhen(condition: boolean, action: () => void): void {
  const act = useEffectEvent(action);
  useEffect(() => {
    if (condition) act();
  }, [condition]);
}

/** Does something each time a value becomes another one; not for the first. */
export function useOnChange<Value>(value: Value, action: (before: Value) => void): void {
  const last = useRef(value);
  const act = useEffectEvent(action);
  useEffect(() => {
    const before = last.current;
    last.current = value;
    if (before !== value) act(before);
  }, [value]);
}

/** Does something once, when its component is there. */
export const useOnArrival = (action: () => void): void => useWhen(true, action);
