import type { AppState } from '#models/AppState.ts';
import { clears } from './fields.ts';
import { putEntry } from '../changes/maps.ts';

/** Without a text there is nothing that could have been found. */
export const changeExploreSearchText = (state: AppState, exploreSearchText: string) => ({
  exploreSearchText,
  exploreSearchTileGroups: exploreSearchText === '' ? undefined : state.exploreSearchTileGroups,
});

export const removeFilterResults = clears(
  'workoutFilterResults',
  'totalWorkoutFilterResults',
  'programWorkoutFilterResults',
  'totalProgramWorkoutFilterResults',
  'onTheGoWorkoutFilterResults',
  'totalOnTheGoWorkoutFilterResults',
  'onTheGoProgramWorkoutFilterResults',
  'totalOnTheGoProgramWorkoutFilterResults',
  'programFilterResults',
  'totalProgramFilterResults',
);

export const removeCustomWorkoutsFilterResults = clears(
  'customWorkoutFilterResults',
  'totalCustomWorkoutFilterResults',
);

export const removeSuggestionResults = clears(
  'workoutFilterSuggestions',
  'programWorkoutFilterSuggestions',
  'onTheGoWorkoutFilterSuggestions',
  'onTheGoProgramWorkoutFilterSuggestions',
  'programFilterSuggestions',
);

/** Empties the tiles of a group: they stay loaded, unlike those of a group never opened. */
export const clearOverflowTiles = ({ overflowTiles }: AppState, groupId: string) => ({
  overflowTiles: putEntry(overflowTiles, groupId, []),
});
