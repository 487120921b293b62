import type { ApiSuccess } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { Tile } from '#models/catalogue/tile.ts';
import { removeWhere } from '#store/changes/lists.ts';
import { setEntryAsLatest } from '#store/changes/maps.ts';
import { contentOf, mergeOverflowTiles } from '#store/changes/overflowTiles.ts';
import { appendPage, isFirstPage, isLastPage, putPage } from './pages.ts';
import { firstId, hasQuery, hasQueryFlag, pageHeader, queryParam, requireValue } from './parts.ts';
import { sparseList } from './readers.ts';
import type { ResponseReducer } from './rows.ts';

/** The type of content in a filtered list. */
type FilterContentKind =
  | 'workout'
  | 'programWorkout'
  | 'onTheGoWorkout'
  | 'onTheGoProgramWorkout'
  | 'program';

/** The tiles in a response, with their position in the list. */
interface TilePage {
  readonly kind: FilterContentKind;
  readonly tiles: readonly Tile[];
  readonly offset: number;
  readonly total: number;
}

type SectionReducer = (state: AppState, exchange: ApiSuccess, page: TilePage) => Partial<AppState>;

const GOLF_WORKOUTS = 'unique-id-specific-for-golf-workouts';

const trainingTypeWorkouts: SectionReducer = (state, exchange, { tiles, total }) => {
  const id = firstId(exchange);
  const page = { exchange, keyOf: contentOf };
  return {
    trainingTypesWorkouts: putPage(state.trainingTypesWorkouts, id, tiles, page),
    trainingTypesWorkoutTotals: setEntryAsLatest(state.trainingTypesWorkoutTotals, id, total),
  };
};

const golfWorkouts: SectionReducer = (state, exchange, { tiles, offset, total }) => ({
  overflowTiles: putPage(state.overflowTiles, GOLF_WORKOUTS, tiles, { exchange, keyOf: contentOf }),
  ...(offset === 0 && { golfWorkouts: tiles }),
  golfWorkoutsTotal: total,
});

const coachContent: SectionReducer = (state, exchange, { kind, tiles, total }) => {
  const coachId = requireValue(queryParam(exchange, 'CoachId'), 'CoachId');
  const page = { exchange, keyOf: contentOf };
  if (kind === 'program')
    return { programsWithCoach: putPage(state.programsWithCoach, coachId, tiles, page) };
  return {
    workoutsWithCoach: putPage(state.workoutsWithCoach, coachId, tiles, page),
    overflowTiles: putPage(state.overflowTiles, `coach-${coachId}`, tiles, page),
    coachWorkoutsTotals: setEntryAsLatest(state.coachWorkoutsTotals, coachId, total),
  };
};

/**
 * The reducers for parts of the app with their own lists. The first of these keys in the query of
 * the request is used.
 */
const sections: Readonly<Record<string, SectionReducer>> = {
  isForTrainingType: trainingTypeWorkouts,
  isOnTheGoWorkoutsSection: (_state, _exchange, { tiles }) => ({ onTheGoWorkouts: tiles }),
  // Two banners that no page shows yet. Their data is stored anyway.
  isForExploreGolfBanner: golfWorkouts,
  isProgramsPlusBanner: (_state, _exchange, { tiles }) => ({ programsPlusPrograms: tiles }),
  isCoachProfile: coachContent,
  tileGroupId: (state, exchange, { tiles, offset }) =>
    mergeOverflowTiles(
      state,
      queryParam(exchange, 'tileGroupId')!,
      tiles,
      offset,
      queryParam(exchange, 'searchText'),
    ),
};

/** The state's fields for each filtered list. */
export const filteredLists = {
  workout: {
    results: 'workoutFilterResults',
    suggestions: 'workoutFilterSuggestions',
    total: 'totalWorkoutFilterResults',
  },
  programWorkout: {
    results: 'programWorkoutFilterResults',
    suggestions: 'programWorkoutFilterSuggestions',
    total: 'totalProgramWorkoutFilterResults',
  },
  onTheGoWorkout: {
    results: 'onTheGoWorkoutFilterResults',
    suggestions: 'onTheGoWorkoutFilterSuggestions',
    total: 'totalOnTheGoWorkoutFilterResults',
  },
  onTheGoProgramWorkout: {
    results: 'onTheGoProgramWorkoutFilterResults',
    suggestions: 'onTheGoProgramWorkoutFilterSuggestions',
    total: 'totalOnTheGoProgramWorkoutFilterResults',
  },
  program: {
    results: 'programFilterResults',
    suggestions: 'programFilterSuggestions',
    total: 'totalProgramFilterResults',
  },
} as const satisfies Record<FilterContentKind, Record<string, keyof AppState>>;

/** The fields for custom workouts. */
const CUSTOM_WORKOUTS = {
  results: 'customWorkoutFilterResults',
  total: 'totalCustomWorkoutFilterResults',
} as const;

/** Query parameters that filter or sort the list. Without them, the total isn't stored. */
const COUNTED = [
  'excludeIds',
  'SortBy',
  'Completed',
  'Favorited',
  'ExcludeTag',
  'MobileFriendly',
  'Live',
];
const isCounted = (exchange: ApiSuccess): boolean =>
  Boolean(queryParam(exchange, 'searchText') || queryParam(exchange, 'ids')) ||
  COUNTED.some((key) => hasQuery(exchange, key));

const isForBuilder = (exchange: ApiSuccess): boolean => hasQueryFlag(exchange, 'forCustomScreen');

const plainListing: SectionReducer = (state, exchange, page) => {
  const { results, suggestions, total } = filteredLists[page.kind];
  if (hasQueryFlag(exchange, 'isSuggestion')) {
    const shown = state[results] ?? [];
    const merged = appendPage(exchange, page.tiles, state[suggestions], contentOf);
    const isShown = (tile: Tile) => shown.some((one) => Tile.equals(one, tile));
    return { [suggestions]: removeWhere(merged, isShown) };
  }
  const fields = isForBuilder(exchange) ? CUSTOM_WORKOUTS : { results, total };
  const found = appendPage(exchange, page.tiles, state[fields.results], contentOf);
  // The total may include content that was published while the pages were loading, and isn't on any
  // of them.
  const count = isLastPage(exchange, page.tiles) ? found.length : page.total;
  return {
    [fields.results]: found,
    ...((page.kind === 'program' || isCounted(exchange)) && { [fields.total]: count }),
  };
};

const sectionOf = (exchange: ApiSuccess): SectionReducer | undefined =>
  Object.entries(sections).find(([key]) => hasQuery(exchange, key))?.[1];

/**
 * Stores a list of filtered tiles. The query of the request determines the part of the app that it
 * belongs to.
 */
export const reduceFilterResults =
  (kind: FilterContentKind, onTheGoKind = kind): ResponseReducer =>
  (state, exchange) => {
    const page: TilePage = {
      kind: hasQueryFlag(exchange, 'forOnTheGo') ? onTheGoKind : kind,
      tiles: sparseList(Tile).read(exchange.response.body),
      offset: pageHeader(exchange, 'pg-offset') ?? 0,
      total: pageHeader(exchange, 'pg-total') ?? 0,
    };
    return (sectionOf(exchange) ?? plainListing)(state, exchange, page);
  };

/** Clears the results of a failed search. If only a later page failed, the earlier ones stay. */
export const reduceFailedSearch =
  (kind: FilterContentKind, onTheGoKind = kind): ResponseReducer =>
  (_state, exchange) => {
    if (sectionOf(exchange) || !isFirstPage(exchange)) return {};
    const fields = filteredLists[hasQueryFlag(exchange, 'forOnTheGo') ? onTheGoKind : kind];
    if (hasQueryFlag(exchange, 'isSuggestion')) return { [fields.suggestions]: [] };
    const { results, total } = isForBuilder(exchange) ? CUSTOM_WORKOUTS : fields;
    return { [results]: [], [total]: 0 };
  };
