/*
 * Splits a list into titled groups in a single pass. The title is the identity of a group: weeks
 * and days are turned into titles first, and items with equal titles end up together.
 */
import { commonTexts } from '#l10n/common.ts';
import { weekLabel } from '#l10n/weekLabel.ts';
import { startOfWeek } from '#models/kernel/calendarDay.ts';

/** The activities of a week or a day. */
export interface ActivityGroup<Item> {
  readonly title: string;
  readonly items: readonly Item[];
}

/**
 * Groups appear in the order of their first items, and items keep their order within a group.
 * Nothing is sorted, so the caller's order decides which group is on top.
 */
export function groupByTitle<Item>(
  items: readonly Item[],
  titleOf: (item: Item) => string,
): readonly ActivityGroup<Item>[] {
  const groups = new Map<string, Item[]>();
  for (const item of items) {
    const title = titleOf(item);
    const group = groups.get(title);
    if (group) group.push(item);
    else groups.set(title, [item]);
  }
  return Array.from(groups, ([title, group]) => ({ title, items: group }));
}

interface Grouping<Item> {
  readonly dayOf: (item: Item) => string;
  readonly today: string;
  /** Puts the activities of today into a separate group, above those of the week. */
  readonly isTodayApart?: boolean | undefined;
}

export function groupByWeek<Item>(
  items: readonly Item[],
  { dayOf, today, isTodayApart = false }: Grouping<Item>,
): readonly ActivityGroup<Item>[] {
  // With today at 2026-04-01, an item of that day goes to the "today" group if `isTodayApart` is
  // set, and to "This Week" otherwise. An item of 2026-03-30 goes to "This Week" in both cases.
  return groupByTitle(items, (item) =>
    isTodayApart && dayOf(item) === today
      ? commonTexts.today
      : weekLabel(startOfWeek(dayOf(item)), today),
  );
}
