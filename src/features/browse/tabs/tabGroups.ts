import type { AppState } from '#models/AppState.ts';
import type { TileGroup } from '#models/catalogue/tile.ts';
import { selectFeatureFlag } from '#store/featureFlags.ts';
import { createMemoizedSelector } from '#store/memoized.ts';
import { selectForYouGroups } from './forYouGroups.ts';

type Groups = readonly TileGroup[];

// Ids of personal rows, which move to other tabs if the "For You" tab is disabled.
const PROGRAMS_FOR_YOU = '32b6c12f-7475-4c71-9b66-3e5e6626c611';
const SECOND_OF_WORKOUTS = '49718e71-c96b-43a0-b658-b7713892f6bb';
const LAST_OF_WORKOUTS = 'ee3b33fa-dbbb-415e-a944-5c10dd0ae658';

const isForYouDisabled = selectFeatureFlag('mobile_disable_for_you_tab');
const selectPersonalized = (state: AppState) => state.explorePersonalizedTileGroups;

const withId = (groups: Groups = [], id: string) => groups.filter((group) => group.id === id);

/** Removes the moved rows, which the tab may already contain. */
const without = (groups: Groups, moved: Groups) =>
  groups.filter(({ id }) => withId(moved, id).length === 0);

const selectWorkoutGroups = createMemoizedSelector(
  [(state) => state.exploreWorkoutTileGroups, selectPersonalized, isForYouDisabled],
  (groups, personalized, isMoved): Groups | undefined => {
    if (!groups || !isMoved) return groups;
    const second = withId(personalized, SECOND_OF_WORKOUTS).slice(0, 1);
    const last = withId(personalized, LAST_OF_WORKOUTS).slice(0, 1);
    const others = without(groups, [...second, ...last]);
    return [...others.toSpliced(1, 0, ...second), ...last];
  },
);

const selectProgramGroups = createMemoizedSelector(
  [(state) => state.exploreProgramTileGroups, selectPersonalized, isForYouDisabled],
  (groups, personalized, isMoved): Groups | undefined => {
    if (!groups || !isMoved) return groups;
    const moved = withId(personalized, PROGRAMS_FOR_YOU);
    return [...moved, ...without(groups, moved)];
  },
);

export type GroupTab = 'forYou' | 'workout' | 'program' | 'onTheGo';

/** The rows of each tab. Undefined until they have loaded. */
export const selectTabGroups: Readonly<Record<GroupTab, (state: AppState) => Groups | undefined>> =
  {
    forYou: selectForYouGroups,
    workout: selectWorkoutGroups,
    program: selectProgramGroups,
    onTheGo: (state) => state.exploreOnTheGoTileGroups,
  };
