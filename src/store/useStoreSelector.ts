import { useSyncExternalStore } from 'react';
import { createMemoizedSelector } from './memoized.ts';

interface Readable<State> {
  readonly getState: () => State;
  readonly subscribe: (listener: () => void) => () => void;
}

/**
 * Returns the result of a selector, and re-renders when the fields that it reads change. Without the
 * memoization, a selector that returns a new list each time would re-render endlessly.
 */
export function useStoreSelector<State extends object, T>(
  { getState, subscribe }: Readable<State>,
  selector: (state: State) => T,
): T {
  const select = createMemoizedSelector(selector);
  return useSyncExternalStore(subscribe, () => select(getState()));
}
