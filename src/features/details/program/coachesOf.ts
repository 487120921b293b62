import type { AppState } from '#models/AppState.ts';
import type { Coach } from '#models/catalogue/coach.ts';
import type { Program } from '#models/catalogue/program.ts';

/** Returns the coaches of a program's workouts, without duplicates. */
export const coachesOf = (
  { workouts = [] }: Program,
  { coaches }: Pick<AppState, 'coaches'>,
): readonly Coach[] =>
  [...new Set(workouts.map(({ coachId }) => coachId))].flatMap(
    (id) => coaches?.get(id ?? '') ?? [],
  );
