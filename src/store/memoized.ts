import type { AppState } from '#models/AppState.ts';

type Selector<T> = (state: AppState) => T;

/** Creates a selector that recomputes its result only when an input has changed. */
export function createMemoizedSelector<const Inputs extends readonly unknown[], Result>(
  inputs: { readonly [Index in keyof Inputs]: Selector<Inputs[Index]> },
  combine: (...values: Inputs) => Result,
): Selector<Result> {
  let last: { readonly values: Inputs; readonly result: Result } | undefined;
  return (state) => {
    const values = inputs.map((input) => input(state)) as unknown as Inputs;
    if (!last || values.some((value, index) => value !== last!.values[index]))
      last = { values, result: combine(...values) };
    return last.result;
  };
}
