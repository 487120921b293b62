import { bool, opaque, text } from '../kernel/kinds.ts';
import type { RecordKind, Shape } from '../kernel/record.ts';
import { change, optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';
import type { Accessory, ArmAngle, MuscleGroup, TargetArea } from '../catalogue/traits.ts';

/** What a filter looks at. Of `movements` its value says whether they are done on the trainer. */
export const MovementFilterType = wireEnum('MovementFilterType', {
  movements: 'movements',
  bodyRegion: 'bodyRegion',
  muscleGroup: 'muscleGroup',
  armAngle: 'armAngle',
  accessory: 'accessory',
});
export type MovementFilterType = MemberOf<typeof MovementFilterType>;

const movementFilterFields = {
  value: opaque<boolean | TargetArea | MuscleGroup | ArmAngle | Accessory>(),
  label: text,
  type: MovementFilterType,
  isExclusion: optional(bool),
  isNew: optional(bool),
};
/** A choice that narrows the movements among which the member picks. */
export interface MovementFilter extends Shape<typeof movementFilterFields> {}
const movementFilter = record<MovementFilter>('MovementFilter', movementFilterFields);

// A feature flag may take the "new" badge away while the filter is chosen: it stays chosen.
const withoutBadge = (filter: MovementFilter) => change(filter, { isNew: undefined });

export const MovementFilter: RecordKind<MovementFilter> = {
  ...movementFilter,
  equals: (one, other) => movementFilter.equals(withoutBadge(one), withoutBadge(other)),
  hash: (filter) => movementFilter.hash(withoutBadge(filter)),
};
