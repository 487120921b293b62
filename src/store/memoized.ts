import type { AppState } from '#models/AppState.ts';

type Selector<State, T> = (state: State) => T;
type Fields<State> = ReadonlyMap<keyof State, unknown>;

function containsAll<State>(state: State, fields: Fields<State>): boolean {
  for (const [name, value] of fields) if (state[name] !== value) return false;
  return true;
}

/**
 * Creates a selector that runs again only when a field that it has read changes. `useFromStore` does
 * this for each component. Use this function if several components share the result, or if the
 * result must stay the same object.
 */
export function createMemoizedSelector<T, State extends object = AppState>(
  selector: Selector<State, T>,
): Selector<State, T> {
  let last: { readonly fields: Fields<State>; readonly value: T } | undefined;
  return (state) => {
    if (last && containsAll(state, last.fields)) return last.value;
    const fields = new Map<keyof State, unknown>();
    const watched = new Proxy(state, {
      get(_state, field) {
        const name = field as keyof State;
        const value = state[name];
        fields.set(name, value);
        return value;
      },
    });
    const value = selector(watched);
    if (Object.is(value, watched)) return state as unknown as T;
    last = { fields, value };
    return value;
  };
}
