/*
 * Turns filters into analytics properties, for two occasions: a change of the filters, and the
 * opening of content from a filtered list. Both write selected names as one bracketed text through
 * `namesIn`, but the first reports every option offered, and the second only those with a
 * selection.
 */
import type { FilterItem, FilterOption } from '#models/catalogue/filters.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import type { FilteredList, Filters } from './filters.ts';

/**
 * Compared with the `optionName` of the items, so it must match that text exactly.
 */
const MUSCLE_GROUP = 'Muscle Group';

/** Lists the names of an option's items, such as "[Mara Velden, Dorian Akello]". */
const namesIn = (items: readonly FilterItem[], optionName: string | undefined): string => {
  const names = items.filter((item) => item.optionName === optionName).map(({ name }) => name);
  return `[${names.join(', ')}]`;
};

/** Converts the name of an option to camel case: "Workouts per Week" becomes `workoutsPerWeek`. */
const propertyOf = (name: string): string =>
  name
    .toLowerCase()
    .replaceAll('.', '')
    .replaceAll(/ +(\S)/g, (_, letter: string) => letter.toUpperCase());

/** Returns the analytics properties for a change of the filters. */
function filteredProperties(
  list: FilteredList,
  { chosen, excluded, completed, saved, onTheGoOnly }: Filters,
  options: readonly FilterOption[],
): Readonly<Record<string, string | undefined>> {
  const isCustom = list === 'customWorkouts';
  const isOfWorkouts = isCustom || list === 'workout';
  // Spreading `false` adds nothing, so properties that don't apply are absent. `contentType` gets
  // spaces before its capitals: `onTheGo` becomes "on The Go". The options come last and win over
  // an equal key; those without a selection are reported as "[]".
  return {
    contentType: (isCustom ? 'workout' : list).replaceAll(/(?<=[a-z])(?=[A-Z])/g, ' '),
    ...(isOfWorkouts && { muscleGroup: namesIn(chosen, MUSCLE_GROUP) }),
    ...(completed !== undefined && { completed: String(completed) }),
    ...(saved !== undefined && { saved: String(saved) }),
    ...(list === 'workout' && { streamingWorkout: String(onTheGoOnly) }),
    ...(isOfWorkouts &&
      excluded.length > 0 && { excludeMuscleGroup: namesIn(excluded, MUSCLE_GROUP) }),
    ...Object.fromEntries(
      options.map(({ name = '' }) => [propertyOf(name), namesIn(chosen, name)]),
    ),
  };
}

/** Returns the analytics properties for content that was opened from a filtered list. */
export function filterProperties(
  list: FilteredList,
  { chosen, excluded, completed, saved, onTheGoOnly }: Filters,
): Readonly<Record<string, string>> {
  // The set gives one property per option, however many of its items are selected. Two levels
  // become a single "Filter - Level" with both names.
  const names = new Set(chosen.map(({ optionName }) => optionName));
  return {
    ...Object.fromEntries([...names].map((name) => [`Filter - ${name}`, namesIn(chosen, name)])),
    ...(excluded.length > 0 && {
      'Filter - Muscle Group Exclusion': namesIn(excluded, MUSCLE_GROUP),
    }),
    ...(completed !== undefined && { 'Filter - Completed': String(completed) }),
    ...(saved !== undefined && { 'Filter - Saved': String(saved) }),
    'Filter - Bodyweight only': String(list === 'onTheGo' || onTheGoOnly),
  };
}

/**
 * Programs, on-the-go and custom workouts share one event, and `contentType` tells them apart,
 * except that custom workouts are reported as "workout".
 */
export const logFiltered = (
  list: FilteredList,
  filters: Filters,
  options: readonly FilterOption[],
): void =>
  logAnalyticsEvent(
    list === 'articles' ? 'articlesFiltered' : 'workoutsFiltered',
    filteredProperties(list, filters, options),
  );
