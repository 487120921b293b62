import { useSyncExternalStore } from 'react';

interface Readable<State> {
  readonly getState: () => State;
  readonly subscribe: (listener: () => void) => () => void;
}

/** Asks the selector once for each state: one that makes a new list each time would never come to rest. */
function onceForEachState<State, T>(getState: () => State, selector: (state: State) => T): () => T {
  let last: { readonly state: State; readonly selected: T } | undefined;
  return () => {
    const state = getState();
    if (last?.state !== state) last = { state, selected: selector(state) };
    return last.selected;
  };
}

/** What the selector reads of a store, again after each change of it. */
export const useSelected = <State, T>(
  { getState, subscribe }: Readable<State>,
  selector: (state: State) => T,
): T => useSyncExternalStore(subscribe, onceForEachState(getState, selector));
