import type { AppState } from '#models/AppState.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';

export type Condition = (state: AppState, today: string) => boolean;

export const always: Condition = () => true;

/** For members who don't share their account, as the patients of a clinic do. */
export const unlessClinic =
  (condition: Condition): Condition =>
  (state, today) =>
    !selectIsClinicAccount(state) && condition(state, today);

/**
 * Gives the names whose condition holds, in the order of the table. Nothing is drawn anew while they stay
 * the same: then it is the same list.
 */
export function whichHold<Name extends string>(conditions: Readonly<Record<Name, Condition>>) {
  const names = Object.keys(conditions) as Name[];
  let last: readonly Name[] = [];
  return (state: AppState, today: string): readonly Name[] => {
    const next = names.filter((name) => conditions[name](state, today));
    if (next.join() !== last.join()) last = next;
    return last;
  };
}
