import { useSyncExternalStore } from 'react';

interface Readable<State> {
  readonly getState: () => State;
  readonly subscribe: (listener: () => void) => () => void;
}

interface Selected<State, T> {
  readonly value: T;
  /** Whether the selector would give the same for this state. */
  readonly holdsFor: (state: State) => boolean;
}

/** Notes which fields the selector reads: as long as these are the same, so is what it gives. */
function select<State extends object, T>(
  state: State,
  selector: (state: State) => T,
): Selected<State, T> {
  const read: (keyof State)[] = [];
  const watched = new Proxy(state, {
    get(_state, field) {
      const name = field as keyof State;
      if (!read.includes(name)) read.push(name);
      return state[name];
    },
  });
  const value = selector(watched);
  if (Object.is(value, watched))
    return { value: state as unknown as T, holdsFor: (next) => next === state };
  return { value, holdsFor: (next) => read.every((name) => next[name] === state[name]) };
}

/** Asks the selector only when it may give something else: one that makes a new list each time would never come to rest. */
function whenNeeded<State extends object, T>(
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

/** What the selector reads of a store, again after each change of that. */
export const useSelected = <State extends object, T>(
  { getState, subscribe }: Readable<State>,
  selector: (state: State) => T,
): T => useSyncExternalStore(subscribe, whenNeeded(getState, selector));
