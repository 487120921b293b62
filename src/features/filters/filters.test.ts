/*
 * Checks how one shared set of filters is narrowed, counted, changed, turned into queries and
 * summarized for each list. Most tests build `Filters` from the items below and compare plain
 * results. Those about applicability go through `filtersIn`, which takes the options of a list
 * from one fixed app state. Nothing here changes the shared items or the state, so the tests don't
 * depend on their order.
 */
import { expect, test } from 'vitest';
import { CUSTOM_WORKOUTS, ON_TRAINER } from '#models/catalogue/filterItemIds.ts';
import { filterOptionIds } from '#models/catalogue/filterOptionIds.ts';
import { FilterItem, FilterOption } from '#models/catalogue/filters.ts';
import { newAppState } from '#store/newAppState.ts';
import { selectFilterOptions } from './filterOptions.ts';
import type { FilteredList, Filters } from './filters.ts';
import {
  chooseItem,
  countFilters,
  excludeItem,
  filtersFor,
  hasFilters,
  noFilters,
  relaxedFilters,
  toQuery,
} from './filters.ts';
import { filterSummary } from './filterSummary.ts';

const item = (id: string, name: string, optionName: string) =>
  FilterItem.make({ id, name, optionName });
const option = (id: string, name: string, ...items: readonly FilterItem[]) =>
  FilterOption.make({ id, name, items });

/**
 * The two "Beginner" items differ only in their ids, as the same choice does between workouts and
 * programs. Matching them therefore has to fall back on the option name and the item name.
 */
const beginner = item('w-beginner', 'Beginner', 'Level');
const beginnersProgram = item('p-beginner', 'Beginner', 'Level');
const bar = item('bar', 'Bar', 'Accessories');
const own = item(CUSTOM_WORKOUTS, 'Custom', 'Formats');
const onTrainer = item(ON_TRAINER, 'On Wexal', 'Formats');
const weekly = item('weekly', '3', 'Workouts per Week');
const science = item('category:science', 'Science', 'Categories');

/**
 * No options for articles are set here. The science item is still expected to apply to articles,
 * so its option has to come from `selectFilterOptions` without help from this state.
 */
const state = newAppState({
  workoutFilterOptions: [
    option(filterOptionIds.levels[0], 'Level', beginner),
    option(filterOptionIds.accessories[0], 'Accessories', bar),
    option(filterOptionIds.formats[0], 'Formats', own, onTrainer),
  ],
  programFilterOptions: [
    option(filterOptionIds.levels[1], 'Level', beginnersProgram),
    option(filterOptionIds.numbers[1], 'Workouts per Week', weekly),
  ],
});

/**
 * Fills in the filters that a test leaves out, and then narrows them to the list as the app would,
 * with the options of that list.
 */
const filtersIn = (list: FilteredList, filters: Partial<Filters>): Filters =>
  filtersFor(list, { ...noFilters, ...filters }, selectFilterOptions[list](state));

/**
 * Sets every kind of filter at once, so that each list has something to drop. `completed` is false
 * rather than undefined, because false is also an active filter and has to be counted.
 */
const everything: Filters = {
  chosen: [beginner, weekly, own, onTrainer, science],
  excluded: [bar],
  sortItem: item('Newest', 'Newest', 'DATE'),
  completed: false,
  saved: true,
  onTheGoOnly: true,
};

// The count for workouts is 3 choices + 1 exclusion + 3 for completed, saved and on-the-go = 7.
// Programs drop the exclusion and on-the-go, which leaves 2 + 2 = 4. Articles keep one choice and
// the saved filter, so 2. The sort order is set in each case but isn't part of the count.
test.each<[FilteredList, ids: readonly string[], excluded: readonly string[], count: number]>([
  ['workout', ['w-beginner', CUSTOM_WORKOUTS, ON_TRAINER], ['bar'], 7],
  ['onTheGo', ['w-beginner'], [], 4],
  ['program', ['p-beginner', 'weekly'], [], 4],
  ['articles', ['category:science'], [], 2],
])('filtersFor(%s) returns only the filters that apply', (list, ids, excluded, count) => {
  const applied = filtersIn(list, everything);
  // The ids are those of the list, not those of the selection: `beginner` was chosen, but programs
  // must get `p-beginner`.
  expect(applied.chosen.map(({ id }) => id)).toEqual(ids);
  expect(applied.excluded.map(({ id }) => id)).toEqual(excluded);
  expect(countFilters(applied)).toBe(count);
});

// Each row sets one filter and names the lists where it counts as active. The exclusion of the bar
// is active for workouts alone, since on-the-go doesn't offer the bar and the other two lists drop
// exclusions. The "Gone" item is in no option, so it must not make a list look filtered.
test.each<[Partial<Filters>, active: readonly FilteredList[]]>([
  [{}, []],
  [{ sortItem: everything.sortItem }, ['workout', 'onTheGo', 'program']],
  [{ completed: false }, ['workout', 'onTheGo', 'program']],
  [{ saved: false }, ['workout', 'onTheGo', 'program', 'articles']],
  [{ onTheGoOnly: true }, ['workout', 'onTheGo']],
  [{ excluded: [bar] }, ['workout']],
  [{ chosen: [item('gone', 'Gone', 'Level')] }, []],
])('hasFilters with %j is true for the lists %j', (filters, active) => {
  const lists = ['workout', 'onTheGo', 'program', 'articles'] as const;
  expect(lists.filter((list) => hasFilters(filtersIn(list, filters)))).toEqual(active);
});

test('chooseItem for a workout removes the same choice that was made for programs', () => {
  // The program item is selected first and the workout item second. The second call has to
  // deselect, because a comparison by id would leave both "Beginner" items selected.
  const chosen = chooseItem(noFilters, beginnersProgram);
  expect(chooseItem(chosen, beginner)).toEqual(noFilters);
});

test('filtersFor returns an item that belongs to two options only once', () => {
  // Has the same id as `own` but another option name. Both match by id, and `filtersFor` must
  // prefer the one that also has the option name of the selection, here "Formats".
  const inTypes = item(CUSTOM_WORKOUTS, 'Custom', 'Types');
  const both = [option('types', 'Types', inTypes), option('formats', 'Formats', own)];
  const filters = chooseItem(noFilters, own);
  expect(filtersFor('workout', filters, both).chosen).toEqual([own]);
});

test('chooseItem and excludeItem replace each other', () => {
  // An item must not be selected and excluded at the same time, since the query would then ask for
  // it in both `ids` and `excludeIds`.
  const excluded = excludeItem(chooseItem(noFilters, bar), bar);
  expect(excluded).toEqual({ ...noFilters, excluded: [bar] });
  expect(chooseItem(excluded, bar)).toEqual({ ...noFilters, chosen: [bar] });
});

test('toQuery leaves out completed and saved content for suggestions', () => {
  const applied = filtersIn('workout', everything);
  // `toEqual` ignores keys whose value is undefined, so `isSuggestion` needs no entry here
  // although `toQuery` returns the key.
  expect(toQuery('workout', applied)).toEqual({
    ids: ['w-beginner', CUSTOM_WORKOUTS, ON_TRAINER],
    excludeIds: ['bar'],
    SortBy: 'Newest',
    Completed: false,
    Favorited: true,
    MobileFriendly: true,
    forOnTheGo: false,
  });
  const suggestions = toQuery('workout', applied, true);
  expect(suggestions).toMatchObject({ SortBy: 'Newest', isSuggestion: true });
  // `??` passes over only null and undefined. A `Completed` of false would therefore still come
  // through and fail the test, whereas `||` would hide it.
  expect(suggestions['Completed'] ?? suggestions['Favorited']).toBeUndefined();
});

// Both lists add something even without any filters: on-the-go sets `MobileFriendly`, and custom
// workouts put their own id in front of the selected ones.
test.each<[FilteredList, object]>([
  ['onTheGo', { MobileFriendly: true, forOnTheGo: true }],
  ['customWorkouts', { ids: [CUSTOM_WORKOUTS], forCustomScreen: true }],
])('toQuery marks the purpose of the query for %s', (list, expected) => {
  expect(toQuery(list, noFilters)).toMatchObject(expected);
});

// Two choices and one exclusion give 1 + 2 + 1 = 4 versions. The exclusion stays until all choices
// are gone, because the member asked not to see those items.
test('relaxedFilters removes choices first, starting with the last one, and then exclusions', () => {
  const filters = { ...noFilters, chosen: [beginner, own], excluded: [bar] };
  const names = relaxedFilters(filters).map(({ chosen, excluded }) => [
    chosen.map(({ name }) => name).join(),
    excluded.length,
  ]);
  expect(names).toEqual([
    ['Beginner,Custom', 1],
    ['Beginner', 1],
    ['', 1],
    ['', 0],
  ]);
  // Without choices, there is just the original version, and its exclusion is kept.
  expect(relaxedFilters({ ...filters, chosen: [] })).toHaveLength(1);
});

const DURATION = filterOptionIds.duration[0];
const NUMBERS = filterOptionIds.numbers[1];
const COACHES = filterOptionIds.coaches[0];
const minutes = ['10 min or less', '11 - 20 min', '21 - 30 min', '31 - 59 min', '60 min or more'];
const numbers = ['2', '3', '4', '5+'];

// The numbers in the third column are indexes into the names. Neighboring durations merge into one
// range, so 0 and 1 become "20 min or less", while a gap starts a new part. Numbers need three in
// a row for a range: "2, 3" but "2 - 4", and a run up to the last one becomes "3+". Several
// coaches are only counted, and an option with an unknown id lists its names. Selecting nothing or
// all durations gives an empty summary.
test.each([
  [DURATION, minutes, [], ''],
  [DURATION, minutes, [1], '11 - 20 min'],
  [DURATION, minutes, [0, 1], '20 min or less'],
  [DURATION, minutes, [3, 4], '31 min or more'],
  [DURATION, minutes, [0, 4], '10-, 60+ min'],
  [DURATION, minutes, [1, 2, 4], '11 - 30, 60+ min'],
  [DURATION, minutes, [0, 1, 2, 3, 4], ''],
  [NUMBERS, numbers, [0, 1], '2, 3'],
  [NUMBERS, numbers, [0, 1, 2], '2 - 4'],
  [NUMBERS, numbers, [1, 2, 3], '3+'],
  [NUMBERS, numbers, [0, 1, 3], '2, 3, 5+'],
  [COACHES, ['Ada', 'Joe'], [1], 'Joe'],
  [COACHES, ['Ada', 'Joe'], [0, 1], '2 Coaches'],
  ['unknown', ['Ada', 'Joe'], [0, 1], 'Ada, Joe'],
])('filterSummary for %s %j with the selection %j returns "%s"', (id, names, chosen, summary) => {
  const offered = option(id, '', ...names.map((name) => item(name, name, '')));
  expect(
    filterSummary(
      offered,
      chosen.map((index) => offered.items[index]!),
    ),
  ).toBe(summary);
});
