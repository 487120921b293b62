import type { ActionTable, Dispatchers } from './createStore.ts';
import { createStore } from './createStore.ts';
import { onSessionEnd } from './session.ts';
import { useSelected } from './useSelected.ts';

interface SharedState<State, Actions> {
  /** `filters.actions.toggled(id)` */
  readonly actions: Dispatchers<Actions>;
  readonly read: () => State;
  /** For components: `filters.use((state) => state.chosen)`. */
  readonly use: <T>(selector: (state: State) => T) => T;
  /** Calls the listener after every change until the returned function is called. */
  readonly subscribe: (listener: () => void) => () => void;
}

/**
 * State that several pages share and that no server knows: filters, a draft, a conversation. Its actions
 * are those of the store: functions from the state to the changed fields. The end of the session empties it.
 */
export function sharedState<State extends object, Actions extends ActionTable<State>>(
  initial: State,
  table: Actions,
): SharedState<State, Actions> {
  const { actions, getState, subscribe, replaceState } = createStore(initial, table);
  onSessionEnd(() => replaceState(initial));
  return {
    actions,
    read: getState,
    use: (selector) => useSelected({ getState, subscribe }, selector),
    subscribe,
  };
}
