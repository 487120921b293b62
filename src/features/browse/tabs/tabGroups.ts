/*
 * Chooses the rows for each browse tab from the app state. While the "For You" tab is disabled, a
 * few personalized rows, found by id, move into the workout and program tabs, so that they still
 * have a place. Both of those selectors first take the moved rows out of the tab's own list, which
 * keeps an id from showing up twice.
 */
import type { AppState } from '#models/AppState.ts';
import type { TileGroup } from '#models/catalogue/tile.ts';
import { tileGroupIds } from '#models/catalogue/tileGroupIds.ts';
import { selectFeatureFlag } from '#store/featureFlags.ts';
import { createMemoizedSelector } from '#store/memoized.ts';
import { selectForYouGroups } from './forYouGroups.ts';

type Groups = readonly TileGroup[];

const isForYouDisabled = selectFeatureFlag('mobile_disable_for_you_tab');
const selectPersonalized = (state: AppState) => state.explorePersonalizedTileGroups;

const withId = (groups: Groups = [], id: string) => groups.filter((group) => group.id === id);

/** Removes the moved rows, which the tab may already contain. */
const without = (groups: Groups, moved: Groups) =>
  groups.filter(({ id }) => withId(moved, id).length === 0);

const selectWorkoutGroups = createMemoizedSelector((state): Groups | undefined => {
  const groups = state.exploreWorkoutTileGroups;
  // Rows that have not loaded stay undefined even if personalized rows exist, so the tab does not
  // look loaded too early.
  if (!groups || !isForYouDisabled(state)) return groups;
  const personalized = selectPersonalized(state);
  const second = withId(personalized, tileGroupIds.secondOfWorkouts).slice(0, 1);
  const last = withId(personalized, tileGroupIds.lastOfWorkouts).slice(0, 1);
  const others = without(groups, [...second, ...last]);
  // With own rows [SECOND, a, b], the others are [a, b] and the result is [a, SECOND, b, LAST].
  // For an empty tab the splice position is clamped to 0, which gives [SECOND, LAST]. If a
  // personalized row is absent, nothing is removed for it, and the tab's own row stays where it
  // was.
  return [...others.toSpliced(1, 0, ...second), ...last];
});

const selectProgramGroups = createMemoizedSelector((state): Groups | undefined => {
  const groups = state.exploreProgramTileGroups;
  if (!groups || !isForYouDisabled(state)) return groups;
  const moved = withId(selectPersonalized(state), tileGroupIds.programsForYou);
  return [...moved, ...without(groups, moved)];
});

export type GroupTab = 'forYou' | 'workout' | 'program' | 'onTheGo';

/** The rows of each tab. Undefined until they have loaded. */
export const selectTabGroups: Readonly<Record<GroupTab, (state: AppState) => Groups | undefined>> =
  {
    forYou: selectForYouGroups,
    workout: selectWorkoutGroups,
    program: selectProgramGroups,
    onTheGo: (state) => state.exploreOnTheGoTileGroups,
  };
