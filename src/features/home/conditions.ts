import type { AppState } from '#models/AppState.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';

export type Condition = (state: AppState, today: string) => boolean;

export const always: Condition = () => true;

/** Returns a condition that is false for members of a clinic, who share an account. */
export const unlessClinic =
  (condition: Condition): Condition =>
  (state, today) =>
    !selectIsClinicAccount(state) && condition(state, today);

/**
 * Returns a function that lists the names whose condition is true, in the order of the table. It
 * returns the same array as long as the names are the same, which avoids re-renders.
 */
export function selectMatching<Name extends string>(conditions: Readonly<Record<Name, Condition>>) {
  const names = Object.keys(conditions) as Name[];
  let last: readonly Name[] = [];
  return (state: AppState, today: string): readonly Name[] => {
    const next = names.filter((name) => conditions[name](state, today));
    if (next.join() !== last.join()) last = next;
    return last;
  };
}
