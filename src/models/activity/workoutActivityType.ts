import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

/**
 * In a file of its own, because routes use it: the login page shouldn't have to load all records.
 */
export const WorkoutActivityType = wireEnum(
  'WorkoutActivityType',
  { internal: 'Internal', external: 'External' },
  { fallback: 'internal' },
);
export type WorkoutActivityType = MemberOf<typeof WorkoutActivityType>;
