import { filterOptionIds } from '#models/catalogue/filterOptionIds.ts';

/** The meaning of an option, independent of its ids. */
export type OptionRole = keyof typeof filterOptionIds;

const roles = new Map<string, OptionRole>(
  Object.entries(filterOptionIds).flatMap(([role, ids]) =>
    ids.map((id) => [id, role as OptionRole]),
  ),
);

export const roleOf = ({ id }: { readonly id: string }): OptionRole | undefined => roles.get(id);

/**
 * True if the member can also exclude items. Possible for muscle groups, and for accessories of
 * workouts.
 */
export const canExclude = (option: { readonly id: string }): boolean =>
  roleOf(option) === 'muscleGroups' || option.id === filterOptionIds.accessories[0];
