/*
 * Resets parts of the explore state: the search results, the filter results and the filter
 * suggestions. The actions made with `clears` ignore the current state and set their named fields
 * to undefined, which means not loaded, unlike an empty list of matches.
 */
import type { AppState } from '#models/AppState.ts';
import { clears } from './fields.ts';

/** Changes the search text, and removes the results if it is empty. */
export const changeExploreSearchText = (state: AppState, exploreSearchText: string) => ({
  exploreSearchText,
  exploreSearchTileGroups: exploreSearchText === '' ? undefined : state.exploreSearchTileGroups,
});

export const removeExploreSearchResults = clears('exploreSearchTileGroups');

/**
 * Each list is cleared together with its total, so that no count outlives its results.
 */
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
