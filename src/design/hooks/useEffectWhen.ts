import { useEffect, useEffectEvent, useRef } from 'react';

/**
 * Calls the function whenever the condition becomes true, and on mount if it already is:
 * `useEffectWhen(hasEnded, close)`.
 */
export function useEffectWhen(condition: boolean, action: () => void): void {
  const act = useEffectEvent(action);
  useEffect(() => {
    if (condition) act();
  }, [condition]);
}

/** Calls the function whenever the value changes, but not on mount. */
export function useOnChange<Value>(value: Value, action: (before: Value) => void): void {
  const last = useRef(value);
  const act = useEffectEvent(action);
  useEffect(() => {
    const before = last.current;
    last.current = value;
    if (before !== value) act(before);
  }, [value]);
}

/** Calls the function once, on mount. */
export const useOnMount = (action: () => void): void => useEffectWhen(true, action);
