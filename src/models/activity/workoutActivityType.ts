import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

/** By itself, since an address tells it: whoever signs in waits for no records. */
export const WorkoutActivityType = wireEnum(
  'WorkoutActivityType',
  { internal: 'Internal', external: 'External' },
  { fallback: 'internal' },
);
export type WorkoutActivityType = MemberOf<typeof WorkoutActivityType>;
