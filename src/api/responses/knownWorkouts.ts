import { Workout } from '#models/catalogue/workout.ts';
import { change } from '#models/kernel/record.ts';

/** What short answers leave out. */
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

/** The record that is there already if it tells the same: who shows its film needs no other one. */
export const asKnown = (received: Workout, known: Workout | undefined): Workout =>
  known && Workout.equals(known, received) ? known : received;

/** Completes a received workout by what an earlier, fuller answer told of it. */
export function fillMissingWorkoutFields(received: Workout, known: Workout | undefined): Workout {
  if (!known) return received;
  const missing = FILLED.filter((name) => isMissing(received[name]) && !isMissing(known[name]));
  const filled = Object.fromEntries(missing.map((name) => [name, known[name]]));
  return asKnown(change(received, filled), known);
}
