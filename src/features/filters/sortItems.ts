import { browseTexts } from '#l10n/browse.ts';
import { FilterItem } from '#models/catalogue/filters.ts';
import type { FilteredList } from './filters.ts';

const order = (id: string, name: string, optionName: string): FilterItem =>
  FilterItem.make({ id, name, optionName });

const orders = [
  order('Newest', browseTexts.newest, 'DATE'),
  order('Quickest', browseTexts.shortest, 'DURATION'),
  order('Longest', browseTexts.longest, 'DURATION'),
];
const trending = order('HighTrend', browseTexts.trending, 'POPULARITY');

/** Returns the sort orders of a list. Custom workouts can't be sorted by popularity. */
export const sortItemsFor = (list: FilteredList): readonly FilterItem[] =>
  list === 'customWorkouts' ? orders : [...orders, trending];
