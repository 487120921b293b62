import type { AppState } from '#models/AppState.ts';
import type { FilteredList } from './filters.ts';

/** Returns the number of results that the server has reported for a list. */
export function selectResultTotal(state: AppState, list: FilteredList): number {
  const totals = {
    workout: [state.totalWorkoutFilterResults, state.totalProgramWorkoutFilterResults],
    onTheGo: [
      state.totalOnTheGoWorkoutFilterResults,
      state.totalOnTheGoProgramWorkoutFilterResults,
    ],
    articles: [],
    program: [state.totalProgramFilterResults],
    customWorkouts: [state.totalCustomWorkoutFilterResults],
  };
  return totals[list].reduce<number>((sum, total = 0) => sum + total, 0);
}
