import type { NavTab } from '#models/navigation/choices.ts';
import type { Page } from './pages.ts';

export interface HomeTabs {
  readonly current: NavTab;
  /** The tabs to which Back returns, latest last. Each tab occurs at most once. */
  readonly visited: readonly NavTab[];
  /** The pages that are open inside each tab. They stay open while another tab is visible. */
  readonly pages: Readonly<Partial<Record<NavTab, readonly Page[]>>>;
}

export const firstHomeTabs: HomeTabs = { current: 'home', visited: [], pages: {} };

export function withHomeTab(tabs: HomeTabs, tab: NavTab): HomeTabs {
  const { current, visited } = tabs;
  if (tab === current) return tabs;
  return {
    ...tabs,
    current: tab,
    visited: [...visited.filter((visitedTab) => visitedTab !== current), current],
  };
}

export const pagesInTab = ({ pages, current }: HomeTabs): readonly Page[] => pages[current] ?? [];

/** Returns the tabs with these pages inside the current tab. */
export const withPagesInTab = (tabs: HomeTabs, pages: readonly Page[]): HomeTabs => ({
  ...tabs,
  pages: { ...tabs.pages, [tabs.current]: pages },
});

/**
 * Returns the tabs after a Back. It closes the pages inside the tab first, then returns to earlier
 * tabs, and finally to the home tab. Undefined if Back leaves the app.
 */
export function homeTabsBelow(tabs: HomeTabs): HomeTabs | undefined {
  const { current, visited } = tabs;
  const pages = pagesInTab(tabs);
  if (pages.length > 0) return withPagesInTab(tabs, pages.slice(0, -1));
  const previousTab = visited.at(-1);
  if (previousTab !== undefined)
    return { ...tabs, current: previousTab, visited: visited.slice(0, -1) };
  return current === 'home' ? undefined : { ...tabs, current: 'home' };
}
