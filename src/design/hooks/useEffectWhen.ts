import { useEffect, useEffectEvent, useRef } from 'react';

/**
 * Calls the function whenever the condition becomes true, and on mount if it already is:
 * `useEffectWhen(hasEnded, close)`.
 */
export function useEffectWhen(condition: boolean, action: () => void): void {
  const run = useEffectEvent(action);
  useEffect(() => {
    if (condition) run();
  }, [condition]);
}

/** Calls the function whenever the value changes, but not on mount. */
export function useOnChange<Value>(value: Value, action: (previous: Value) => void): void {
  const last = useRef(value);
  const run = useEffectEvent(action);
  useEffect(() => {
    const previous = last.current;
    last.current = value;
    if (previous !== value) run(previous);
  }, [value]);
}

/** Calls the function once, on mount. */
export const useOnMount = (action: () => void): void => useEffectWhen(true, action);
