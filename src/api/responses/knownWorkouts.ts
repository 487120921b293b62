import { Workout } from '#models/catalogue/workout.ts';
import { change } from '#models/kernel/record.ts';

/** Fields that some responses leave out. */
const FILLED = [
  'previewMediaId',
  'previewMediaUrl',
  'thumbnailMediaId',
  'thumbnailMediaUrl',
  'coachId',
  'duration',
  'publishState',
  'programId',
  'programWeek',
  'programDay',
  'level',
  'targetArea',
  'type',
  'sets',
  'groupIds',
  'tags',
  'trainingEffectGoals',
  'bodyRegions',
  'goalIds',
] as const satisfies readonly (keyof Workout)[];

const isMissing = (value: unknown): boolean =>
  value === undefined || (Array.isArray(value) && value.length === 0);

/**
 * Returns the stored workout if it is equal to the received one. The same object keeps a running
 * video preview from reloading.
 */
export const reuseIfEqual = (received: Workout, known: Workout | undefined): Workout =>
  known && Workout.equals(known, received) ? known : received;

/** Fills the missing fields of a received workout with those of the stored one. */
export function fillMissingWorkoutFields(received: Workout, known: Workout | undefined): Workout {
  if (!known) return received;
  const missing = FILLED.filter((name) => isMissing(received[name]) && !isMissing(known[name]));
  const filled = Object.fromEntries(missing.map((name) => [name, known[name]]));
  return reuseIfEqual(change(received, filled), known);
}
