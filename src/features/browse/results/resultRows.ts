/*
 * Turns the server's result lists in the store into one flat list of headings and cards. Each list
 * of the explore tab has one or two sources, which a selector reads from the state together with
 * their texts. The rows are then built from those sources: results first, one source after the
 * other, and suggestions below them if there are few results. Each card also carries the analytics
 * breadcrumbs of its section.
 */
import { filteredLists } from '#api/responses/filters.ts';
import type { ExploreList } from '#features/filters/filters.ts';
import { browseTexts } from '#l10n/browse.ts';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { commonTexts } from '#l10n/common.ts';
import type { AppState } from '#models/AppState.ts';
import type { FilterItem } from '#models/catalogue/filters.ts';
import type { Tile } from '#models/catalogue/tile.ts';
import type { SectionRow } from './sectionRows.ts';
import { sectionRows } from './sectionRows.ts';

export type TileList = Exclude<ExploreList, 'articles'>;

/** Texts for one of the server's lists. */
interface SourceTexts {
  readonly countText: (count: number) => string;
  readonly name: string;
  /** Name of the row in analytics. */
  readonly row: string;
}

/** A list of the server that contains results. */
interface Source extends SourceTexts {
  readonly results: readonly Tile[] | undefined;
  readonly total: number | undefined;
  readonly suggestions: readonly Tile[] | undefined;
}

/**
 * Looks up the field names once, and returns a selector that reads the results, total and
 * suggestions of that kind from the state.
 */
function sourceOf(kind: keyof typeof filteredLists, texts: SourceTexts) {
  const fields = filteredLists[kind];
  return (state: AppState): Source => ({
    ...texts,
    results: state[fields.results],
    total: state[fields.total],
    suggestions: state[fields.suggestions],
  });
}

const workouts = sourceOf('workout', {
  countText: browseTexts.workoutsCount,
  name: commonTexts.workout,
  row: 'Workouts',
});
const programWorkouts = sourceOf('programWorkout', {
  countText: browseTexts.programWorkoutsCount,
  name: browseTexts.programWorkout,
  row: 'Program Workouts',
});
/**
 * The row names are the same as for the list of workouts. In analytics, the page name "On the Go"
 * tells them apart.
 */
const onTheGoWorkouts = sourceOf('onTheGoWorkout', {
  countText: browseTexts.onTheGoWorkoutsCount,
  name: browseTexts.onTheGoWorkout,
  row: 'Workouts',
});
const onTheGoProgramWorkouts = sourceOf('onTheGoProgramWorkout', {
  countText: browseTexts.onTheGoProgramWorkoutsCount,
  name: browseTexts.onTheGoProgramWorkout,
  row: 'Program Workouts',
});
const programs = sourceOf('program', {
  countText: browseTexts.programsCount,
  name: commonTexts.program,
  row: 'Programs',
});

/** The sources of each list, in their default order. */
export const selectSources: Readonly<Record<TileList, (state: AppState) => readonly Source[]>> = {
  workout: (state) => [workouts(state), programWorkouts(state)],
  onTheGo: (state) => [onTheGoWorkouts(state), onTheGoProgramWorkouts(state)],
  program: (state) => [programs(state)],
};

interface Shown {
  readonly list: TileList;
  readonly sortItem: FilterItem | undefined;
  /** True if workouts of programs come first. */
  readonly isElevated: boolean;
  /** True if suggestions follow, because there are few results. */
  readonly hasSuggestions: boolean;
  readonly filterProperties: Readonly<Record<string, string>>;
  /**
   * False for content that the member has saved or unsaved since the search, if it no longer
   * matches.
   */
  readonly isStillMatching: (contentId: string) => boolean;
}

const pageNames = { workout: 'Workouts', onTheGo: 'On the Go', program: 'Programs' };

/** Returns a text such as "Sorted by Duration: (Shortest)". */
export const sortText = ({ optionName, name }: FilterItem): string =>
  browseTexts.sortedBy(capitalizeWords(optionName), capitalizeWords(name));

/**
 * The workout id wins if a tile has both ids. The result is compared with the `contentId` of
 * favorites, so it has to stay the same kind of id.
 */
export const contentIdOf = ({ workoutId, programId = '' }: Tile): string => workoutId ?? programId;

/**
 * Returns the rows of the results. A source follows when the previous one has loaded completely.
 */
export function resultRows(sources: readonly Source[], shown: Shown): readonly SectionRow[] {
  const { list, sortItem, isElevated, hasSuggestions, filterProperties, isStillMatching } = shown;
  // `toReversed` copies the array, so the selected sources keep their order. A list with a single
  // source looks the same either way.
  const ordered = isElevated ? sources.toReversed() : sources;

  // The title also becomes part of the React keys of the heading and its cards. Sections need
  // different titles, or a tile that is in two of them would get the same key twice.
  const section = (tiles: readonly Tile[] = [], row: string, title: string, subtitle?: string) => {
    if (tiles.length === 0) return [];
    const breadcrumbs = {
      fromWhereTab: commonTexts.explore,
      fromWherePage: `Explore - Filter - ${pageNames[list]}`,
      fromWhereRow: `Filter - ${row}`,
      customProperties: filterProperties,
    };
    return sectionRows(title, tiles, { fromWhere: commonTexts.explore, breadcrumbs }, subtitle);
  };
  // Finds the first source with more to load. With 20 of 45 workouts loaded, the index is 0 and
  // only workouts are shown; at 45 of 45, the program workouts follow. A source without results
  // and total counts as complete, because 0 is not less than 0.
  const unfinished = ordered.findIndex(({ results = [], total = 0 }) => results.length < total);
  const complete = unfinished < 0 ? ordered : ordered.slice(0, unfinished + 1);
  const results = complete.flatMap(({ results: tiles = [], total, countText, row }) => {
    const matching = tiles.filter((tile) => isStillMatching(contentIdOf(tile)));
    // Subtracts the hidden tiles from the server's total. With a total of 45, 20 loaded and 18
    // still matching, the heading says 43. An undefined total stays undefined and gives an empty
    // title.
    const left = total && total - tiles.length + matching.length;
    const title = left === undefined ? '' : countText(left);
    return section(matching, `${row} - Results`, title, sortItem && sortText(sortItem));
  });
  if (!hasSuggestions) return results;
  // Suggestions come from all sources, including those whose results are still held back above.
  const suggestions = ordered.flatMap(({ suggestions: tiles, name, row }) =>
    section(tiles, `${row} - Suggestions`, `${name} ${browseTexts.suggestions}`),
  );
  return [...results, ...suggestions];
}
