import { useSyncExternalStore } from 'react';

interface Readable<State> {
  readonly getState: () => State;
  readonly subscribe: (listener: () => void) => () => void;
}

interface Selected<State, T> {
  readonly value: T;
  /** True if the selector would return the same value for this state. */
  readonly holdsFor: (state: State) => boolean;
}

/**
 * Runs a selector, and records the fields that it reads. Its value is valid until one of them
 * changes.
 */
function select<State extends object, T>(
  state: State,
  selector: (state: State) => T,
): Selected<State, T> {
  const readFields: (keyof State)[] = [];
  const watched = new Proxy(state, {
    get(_state, field) {
      const name = field as keyof State;
      if (!readFields.includes(name)) readFields.push(name);
      return state[name];
    },
  });
  const value = selector(watched);
  if (Object.is(value, watched))
    return { value: state as unknown as T, holdsFor: (next) => next === state };
  return { value, holdsFor: (next) => readFields.every((name) => next[name] === state[name]) };
}

/**
 * Runs the selector only when a field that it reads has changed. Otherwise, a selector that returns
 * a new list each time would re-render endlessly.
 */
function cachedSelector<State extends object, T>(
  getState: () => State,
  selector: (state: State) => T,
): () => T {
  let last: Selected<State, T> | undefined;
  return () => {
    const state = getState();
    if (!last?.holdsFor(state)) last = select(state, selector);
    return last.value;
  };
}

/** Returns the result of a selector, and re-renders when the fields that it reads change. */
export const useStoreSelector = <State extends object, T>(
  { getState, subscribe }: Readable<State>,
  selector: (state: State) => T,
): T => useSyncExternalStore(subscribe, cachedSelector(getState, selector));
