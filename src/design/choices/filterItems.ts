import { commonTexts } from '#l10n/common.ts';
import type { FilterItem } from '#models/catalogue/filters.ts';
import { change } from '#models/kernel/record.ts';
import { inTestKey } from '../testKey.ts';

/** What an option of a filter is told as: "Any" is no filter, and what was chosen once is new no more. */
export const chosenItem = (item: FilterItem): FilterItem | undefined =>
  item.id === commonTexts.any ? undefined : change(item, { isNew: undefined });

/** "e2e:upper-body-item" */
export const filterItemKey = ({ name = '' }: FilterItem): string => `e2e:${inTestKey(name)}-item`;
