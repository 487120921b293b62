import type { ActionTable, Dispatchers } from './createStore.ts';
import { createStore } from './createStore.ts';
import { onSessionEnd } from './session.ts';
import { useStoreSelector } from './useStoreSelector.ts';

interface SharedState<State, Actions> {
  /** The actions: `filters.actions.toggled(id)`. */
  readonly actions: Dispatchers<Actions>;
  readonly read: () => State;
  /** A hook for components: `filters.use((state) => state.chosen)`. */
  readonly use: <T>(selector: (state: State) => T) => T;
  /** Calls the listener after every change until the returned function is called. */
  readonly subscribe: (listener: () => void) => () => void;
}

/**
 * Creates a state that several pages share, and that isn't stored on a server: filters, a draft or
 * a conversation. As in the store, an action returns the changed fields. The state is reset at
 * log-out.
 */
export function createSharedStore<State extends object, Actions extends ActionTable<State>>(
  initial: State,
  table: Actions,
): SharedState<State, Actions> {
  const { actions, getState, subscribe, replaceState } = createStore(initial, table);
  onSessionEnd(() => replaceState(initial));
  return {
    actions,
    read: getState,
    use: (selector) => useStoreSelector({ getState, subscribe }, selector),
    subscribe,
  };
}
