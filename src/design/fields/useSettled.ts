import { useRef } from 'react';
import { useOnLeave } from '#navigation/pageLife.ts';

const SETTLED_MS = 300;

/**
 * Acts on the last of several quick values, such as a slider passes on its way. The last one counts
 * even if the member leaves at once.
 */
export function useSettled<Value>(act: (value: Value) => void): (value: Value) => void {
  const waiting = useRef<() => void>(undefined);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const settle = () => {
    clearTimeout(timer.current);
    waiting.current?.();
    waiting.current = undefined;
  };
  useOnLeave(settle);
  return (value) => {
    waiting.current = () => act(value);
    clearTimeout(timer.current);
    timer.current = setTimeout(settle, SETTLED_MS);
  };
}
