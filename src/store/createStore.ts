import { runSafely } from '#telemetry/errorReports.ts';

/** An action is a function from the state and its payload to the fields that change. */
export type ActionTable<State> = Readonly<
  Record<string, (state: State, payload: never) => Partial<State>>
>;

type PayloadOf<A> = A extends (state: never, ...payload: infer P) => unknown ? P : never;

export type Dispatchers<Actions> = {
  readonly [Name in keyof Actions]: (...payload: PayloadOf<Actions[Name]>) => void;
};

/** A call of an action, as effects receive it. */
export type Dispatched<Actions, Names extends keyof Actions = keyof Actions> = {
  readonly [Name in Names]: { readonly name: Name; readonly payload: PayloadOf<Actions[Name]>[0] };
}[Names];

/**
 * Runs after each call of these actions, even if the state hasn't changed. It can call actions
 * itself. Errors are reported, and other effects still run.
 */
export interface Effect<State, Actions> {
  readonly names: readonly (keyof Actions)[] | 'every';
  run(before: State, after: State, action: Dispatched<Actions>): void;
}

interface Store<State, Actions> {
  readonly getState: () => State;
  readonly actions: Dispatchers<Actions>;
  readonly setActions: (table: Actions) => void;
  /** Calls the listener after every change until the returned function is called. */
  readonly subscribe: (listener: () => void) => () => void;
  /**
   * Replaces the whole state, for example with the saved one. From then on, the store compares the
   * values of a field with `fieldsEqual`.
   */
  readonly replaceState: (state: State, fieldsEqual?: FieldsEqual<State>) => void;
  /** Sets the effects, in the order in which they run. */
  readonly setEffects: (effects: readonly Effect<State, Actions>[]) => void;
}

type FieldsEqual<State> = <Name extends keyof State>(
  name: Name,
  a: State[Name],
  b: State[Name],
) => boolean;

/** Creates a store. The actions can be set later, and until then, the state can only be read. */
export function createStore<State extends object, Actions extends ActionTable<State>>(
  initial: State,
  table?: Actions,
): Store<State, Actions> {
  let state = initial;
  const actions: Record<string, (payload: unknown) => void> = {};
  let fieldsEqual: FieldsEqual<State> = (_name, a, b) => a === b;
  let effects: readonly Effect<State, Actions>[] = [];
  const listeners = new Set<() => void>();

  /** Returns the next state, or the current one if all new values equal the old ones. */
  function withChanges(changes: Partial<State>): State {
    const realChanges: Partial<State> = {};
    let isChanged = false;
    for (const name in changes) {
      const value = changes[name] as State[typeof name];
      if (value === state[name] || fieldsEqual(name, state[name], value)) continue;
      realChanges[name] = value;
      isChanged = true;
    }
    return isChanged ? { ...state, ...realChanges } : state;
  }

  function publish(next: State): void {
    if (next === state) return;
    state = next;
    for (const listener of listeners) listener();
  }

  function dispatch(name: string, reducer: ActionTable<State>[string], payload: unknown): void {
    const before = state;
    const after = withChanges(reducer(before, payload as never));
    publish(after);
    const action = { name, payload } as Dispatched<Actions>;
    for (const effect of effects)
      if (effect.names === 'every' || effect.names.includes(name))
        runSafely(() => effect.run(before, after, action));
  }

  function setActions(table: Actions): void {
    for (const [name, reducer] of Object.entries(table))
      actions[name] = (payload) => dispatch(name, reducer, payload);
  }
  if (table) setActions(table);

  return {
    getState: () => state,
    actions: actions as Dispatchers<Actions>,
    setActions,
    subscribe(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    replaceState(next, equal = fieldsEqual) {
      fieldsEqual = equal;
      publish(next);
    },
    setEffects(next) {
      effects = next;
    },
  };
}
