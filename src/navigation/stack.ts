import { isJsonObject } from '#models/kernel/json.ts';
import { navTabs } from '#models/navigation/choices.ts';
import type { HomeTabs } from './homeTabs.ts';
import { homeTabsBelow, pagesInTab } from './homeTabs.ts';
import type { Page } from './pages.ts';
import { hasRequiredState, pageAt } from './pages.ts';

/** The open pages. The first one is the root page, which can be the main page with its tabs. */
export interface Stack {
  readonly pages: readonly Page[];
  readonly tabs: HomeTabs;
}

const isShell = (page: Page | undefined): boolean => page?.name === 'app';

/** Returns the visible page. If a page is open inside the current tab, returns that one. */
export function topPage({ pages, tabs }: Stack): Page | undefined {
  const top = pages.at(-1);
  return isShell(top) ? (pagesInTab(tabs).at(-1) ?? top) : top;
}

/**
 * Returns the id of the visible page, or the name of the current tab. Back handlers are registered
 * under it.
 */
export function currentPlace(stack: Stack): string {
  const top = topPage(stack);
  return isShell(top) ? stack.tabs.current : (top?.id ?? '');
}

/** True if a page or tab is still open, even if it is covered. */
export function isInStack({ pages, tabs }: Stack, place: string): boolean {
  const all = [...pages, ...Object.values(tabs.pages).flat()];
  const isTab = (navTabs as readonly string[]).includes(place);
  return isTab ? pages.some(isShell) : all.some(({ id }) => id === place);
}

/** Returns the pages that can be closed: all except the root page. */
export const pagesAbove = ({ pages, tabs }: Stack): readonly Page[] => [
  ...Object.values(tabs.pages).flat(),
  ...pages.slice(1),
];

/** Returns the stack without a page, which may be covered or inside a tab. */
export function withoutPage({ pages, tabs }: Stack, id: string): Stack {
  const isOther = (page: Page) => page.id !== id;
  const inTabs = Object.entries(tabs.pages).map(([tab, open]) => [tab, open.filter(isOther)]);
  return {
    pages: pages.filter((page, index) => index === 0 || isOther(page)),
    tabs: { ...tabs, pages: Object.fromEntries(inTabs) },
  };
}

/**
 * Returns the stack after a Back, which closes the pages first, and then returns through the tabs.
 * Undefined if Back leaves the app.
 */
export function stackAfterBack(stack: Stack): Stack | undefined {
  const { pages, tabs } = stack;
  if (pages.length > 1) return { ...stack, pages: pages.slice(0, -1) };
  const below = isShell(pages[0]) ? homeTabsBelow(tabs) : undefined;
  return below && { ...stack, tabs: below };
}

/**
 * Returns the stacks to which Back can return, oldest first. The last one is the current stack.
 * `levelsAt` returns the number of Backs that are handled inside a place, and the stack is repeated
 * for each of them.
 */
export function backTrail(current: Stack, levelsAt: (place: string) => number): readonly Stack[] {
  const trail: Stack[] = [];
  const places = new Set<string>();
  for (let stack: Stack | undefined = current; stack; stack = stackAfterBack(stack)) {
    const place = currentPlace(stack);
    const levels = places.has(place) ? 0 : levelsAt(place);
    places.add(place);
    for (let level = 0; level <= levels; level++) trail.unshift(stack);
  }
  return trail;
}

interface SavedPage extends Pick<Page, 'id' | 'address'> {
  /** The `extra` of the page, if its route saves it. */
  readonly extra?: object | undefined;
}

/** A stack in the browser's history. Pages without a URL are left out. */
export interface SavedStack {
  readonly pages: readonly SavedPage[];
  readonly tabs: Omit<HomeTabs, 'pages'>;
}

const dataIn = (extra: object): object =>
  Object.fromEntries(Object.entries(extra).filter(([, value]) => typeof value !== 'function'));

function savePage({ id, address, route, values }: Page): SavedPage {
  const extra = values['extra'] as object | undefined;
  return { id, address, extra: extra && route.extra?.isSaved ? dataIn(extra) : undefined };
}

export const saveStack = ({ pages, tabs: { current, visited } }: Stack): SavedStack => ({
  pages: pages.filter(({ screen }) => !screen).map(savePage),
  tabs: { current, visited },
});

/** True if the data is valid. Another version of the app may have saved it. */
export function isSavedStack(saved: unknown): saved is SavedStack {
  const { pages, tabs } = saved as Partial<SavedStack>;
  const isPage = (page: unknown) =>
    isJsonObject(page) && [page['id'], page['address']].every((value) => typeof value === 'string');
  const places = [tabs?.current, tabs?.visited].flat();
  return (
    Array.isArray(pages) &&
    pages.length > 0 &&
    pages.every(isPage) &&
    places.every((tab) => navTabs.includes(tab!))
  );
}

export const restoreStack = ({ pages, tabs }: SavedStack): Stack => ({
  pages: pages
    .map(({ id, address, extra }) => ({ ...pageAt(address, extra), id }))
    .filter(hasRequiredState),
  tabs: { ...tabs, pages: {} },
});
