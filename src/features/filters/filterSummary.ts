import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import type { FilterItem, FilterOption } from '#models/catalogue/filters.ts';
import type { OptionRole } from './optionRoles.ts';
import { roleOf } from './optionRoles.ts';

type Items = readonly FilterItem[];

/** Nouns for several selected items of an option, as in "3 Coaches". */
const countWords: Partial<Record<OptionRole, string>> = {
  bodyRegions: browseTexts.bodyRegions,
  levels: browseTexts.levels,
  coaches: commonTexts.coaches,
  goals: commonTexts.goals,
  moreGoals: commonTexts.goals,
  types: browseTexts.types,
  muscleGroups: browseTexts.muscleGroups,
  accessories: browseTexts.accessories,
  formats: browseTexts.formats,
  articleCategories: browseTexts.categories,
};

const namesOf = (items: Items): string => items.map(({ name }) => name).join(', ');

const countSummary = (chosen: Items, word: string): string =>
  chosen.length > 1 ? `${chosen.length} ${word}` : namesOf(chosen);

interface Range {
  readonly low: number;
  readonly high: number;
}

/**
 * Returns the range of a duration item. The name of the first item only has an upper limit ("15 min
 * or less"), and that of the last only a lower one ("46 min or more").
 */
function rangeOf(item: FilterItem, items: Items): Range {
  const [first = NaN, second = NaN] = (item.name?.match(/\d+/g) ?? []).map(Number);
  if (item === items[0]) return { low: 0, high: first };
  if (item === items.at(-1)) return { low: first, high: Infinity };
  return { low: first, high: second };
}

function joinRanges(joined: readonly Range[], next: Range): readonly Range[] {
  const last = joined.at(-1);
  if (last?.high !== next.low - 1) return [...joined, next];
  return [...joined.slice(0, -1), { low: last.low, high: next.high }];
}

/** Returns a summary such as "10 - 30, 45+ min". */
function minutesSummary(chosen: Items, { items }: FilterOption): string {
  if (chosen.length < 2) return namesOf(chosen);
  if (chosen.length === items.length) return '';
  const ranges = chosen.map((item) => rangeOf(item, items)).reduce(joinRanges, []);
  const [{ low, high }] = ranges as [Range];
  if (ranges.length === 1 && high === Infinity) return browseTexts.minOrMore(String(low));
  if (ranges.length === 1 && low === 0) return browseTexts.minOrLess(String(high));
  const parts = ranges.map((range) => {
    if (range.low === 0) return `${range.high}-`;
    return range.high === Infinity ? `${range.low}+` : `${range.low} - ${range.high}`;
  });
  return `${parts.join(', ')} ${commonTexts.min.toLowerCase()}`;
}

/**
 * Returns a summary such as "2 - 4" or "3+" if the numbers are consecutive. Otherwise lists them.
 */
function numbersSummary(chosen: Items, { items }: FilterOption): string {
  const numbers = chosen.map(({ name }) => Number(name?.replace('+', '')));
  const [first = NaN, last = NaN] = [numbers[0], numbers.at(-1)];
  if (chosen.length < 3 || last - first + 1 !== chosen.length) return namesOf(chosen);
  const isOpen = chosen.at(-1) === items.at(-1) && items.at(-1)?.name?.endsWith('+');
  return isOpen ? `${first}+` : `${first} - ${last}`;
}

/** Returns a short text for the selected items of an option. */
export function filterSummary(option: FilterOption, chosen: Items): string {
  const role = roleOf(option);
  if (role === 'duration') return minutesSummary(chosen, option);
  if (role === 'numbers') return numbersSummary(chosen, option);
  const word = role && countWords[role];
  return word === undefined ? namesOf(chosen) : countSummary(chosen, word);
}
