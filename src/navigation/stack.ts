import type { HomeTabs } from './homeTabs.ts';
import { previousHomeTab } from './homeTabs.ts';
import type { Page } from './pages.ts';
import { isComplete, pageAt } from './pages.ts';

/** Where the member is: the open pages over one root page, which may be the shell with its tabs. */
export interface Stack {
  readonly pages: readonly Page[];
  readonly tabs: HomeTabs;
}

/** What Back closes first: the page on top, or the current tab when that is the shell. */
export function placeOf({ pages, tabs }: Stack): string {
  const top = pages.at(-1);
  return top?.name === 'app' ? tabs.current : (top?.id ?? '');
}

/** One Back: through the pages, then through the tabs; nothing when it would leave the app. */
export function stackBelow(stack: Stack): Stack | undefined {
  const { pages, tabs } = stack;
  if (pages.length > 1) return { ...stack, pages: pages.slice(0, -1) };
  const before = pages[0]?.name === 'app' ? previousHomeTab(tabs) : undefined;
  return before && { ...stack, tabs: before };
}

/**
 * Where further Backs lead, step by step, the present last. `levelsAt` tells how many Backs a place
 * answers itself before it is left.
 */
export function trailOf(present: Stack, levelsAt: (place: string) => number): readonly Stack[] {
  const trail: Stack[] = [];
  const places = new Set<string>();
  for (let stack: Stack | undefined = present; stack; stack = stackBelow(stack)) {
    const place = placeOf(stack);
    const levels = places.has(place) ? 0 : levelsAt(place);
    places.add(place);
    for (let level = 0; level <= levels; level++) trail.unshift(stack);
  }
  return trail;
}

/** A stack as the browser's history keeps it, without the pages' extras. */
export interface SavedStack {
  readonly pages: readonly Pick<Page, 'id' | 'address'>[];
  readonly tabs: HomeTabs;
}

export const saveStack = ({ pages, tabs }: Stack): SavedStack => ({
  pages: pages.map(({ id, address }) => ({ id, address })),
  tabs,
});

export const restoreStack = ({ pages, tabs }: SavedStack): Stack => ({
  pages: pages.map(({ id, address }) => ({ ...pageAt(address), id })).filter(isComplete),
  tabs,
});
