/*
 * Gathers workouts, programs, drafts and a health export into a single record that can be stored
 * and restored as a whole. Each part uses the codec of its own model, so a change to one of those
 * models also changes what is stored here.
 */
import { OngoingWorkoutState, WorkoutActivity } from '../activity/workoutActivity.ts';
import { DraftWorkout } from '../builder/draft.ts';
import { Program } from '../catalogue/program.ts';
import { HealthExport } from '../devices/health.ts';
import { text } from '../kernel/codecs.ts';
import { list, map } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';

/**
 * The map and the two lists are required, so with nothing unsent they are empty. The three single
 * values are undefined in that case.
 */
const unsentWorkFields = {
  workoutActivities: map(text, WorkoutActivity),
  ongoingWorkoutState: optional(OngoingWorkoutState),
  userPrograms: list(Program),
  draftUserPrograms: list(Program),
  draftWorkout: optional(DraftWorkout),
  healthExport: optional(HealthExport),
};
/** Data of a member that exists only on this phone. Restored when the member signs in again. */
export interface UnsentWork extends Shape<typeof unsentWorkFields> {}
export const UnsentWork = record<UnsentWork>('UnsentWork', unsentWorkFields);
