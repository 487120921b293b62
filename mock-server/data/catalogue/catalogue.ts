import type { Coach } from '#models/catalogue/coach.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import type { Program, ProgramWorkout } from '#models/catalogue/program.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { LiveWorkout } from '#models/schedule/live.ts';
import { onceADay } from '../days.ts';
import { coaches } from './coaches.ts';
import { liveClasses } from './live.ts';
import { movements } from './movements.ts';
import { composePrograms } from './programs.ts';
import { composeWorkouts } from './workouts.ts';

/** The content that is available to all members, with functions to find items by id. */
export interface Catalogue {
  readonly coaches: readonly Coach[];
  readonly movements: readonly Movement[];
  /** Includes the workouts of programs. */
  readonly workouts: readonly Workout[];
  readonly programs: readonly Program[];
  /** Contains all variations of adjustable programs. */
  readonly programWorkouts: readonly ProgramWorkout[];
  readonly live: readonly LiveWorkout[];
  coach(id: string | undefined): Coach | undefined;
  movement(id: string): Movement | undefined;
  workout(id: string): Workout | undefined;
  program(id: string): Program | undefined;
}

type Content = Omit<Catalogue, 'coach' | 'movement' | 'workout' | 'program'>;

function finder<T extends { readonly id: string | undefined }>(records: readonly T[]) {
  const byId = new Map(records.map((record) => [record.id, record]));
  return (id: string | undefined) => byId.get(id);
}

export const catalogueOf = (content: Content): Catalogue => ({
  ...content,
  coach: finder(content.coaches),
  movement: finder(content.movements),
  workout: finder(content.workouts),
  program: finder(content.programs),
});

const published = onceADay(() => {
  const compositions = composePrograms();
  return catalogueOf({
    coaches,
    movements,
    workouts: [...composeWorkouts(), ...compositions.flatMap((one) => one.workouts)],
    programs: compositions.map(({ program }) => program),
    programWorkouts: compositions.flatMap(({ programWorkouts }) => programWorkouts),
    live: [],
  });
});

/**
 * Returns the catalogue. Most of it is cached, because generating it is slow. Live classes depend
 * on the current time.
 */
export const sampleCatalogue = (): Catalogue => ({
  ...published(),
  live: liveClasses(published().workouts),
});
