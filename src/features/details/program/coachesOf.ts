import type { AppState } from '#models/AppState.ts';
import type { Coach } from '#models/catalogue/coach.ts';
import type { Program } from '#models/catalogue/program.ts';

/** Who leads the workouts of a program, each once. */
export const coachesOf = (
  { workouts = [] }: Program,
  { coaches }: Pick<AppState, 'coaches'>,
): readonly Coach[] =>
  [...new Set(workouts.map(({ coachId }) => coachId))].flatMap(
    (id) => coaches?.get(id ?? '') ?? [],
  );
