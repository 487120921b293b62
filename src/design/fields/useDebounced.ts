import { useRef } from 'react';
import { useOnLeave } from '#navigation/pageContext.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';

const SETTLED_MS = 300;

/**
 * Debounces quick values, such as those of a moving slider: calls `act` with the last one. Calls
 * run one after the other. If the member leaves the page, the last value is used immediately.
 */
export function useDebounced<Value>(
  act: (value: Value) => Promise<void> | void,
): (value: Value) => void {
  const waiting = useRef<() => Promise<void> | void>(undefined);
  const lastAct = useRef(Promise.resolve());
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const settle = () => {
    clearTimeout(timer.current);
    lastAct.current = lastAct.current.then(waiting.current).catch(reportCaughtError);
    waiting.current = undefined;
  };
  useOnLeave(settle);
  return (value) => {
    waiting.current = () => act(value);
    clearTimeout(timer.current);
    timer.current = setTimeout(settle, SETTLED_MS);
  };
}
