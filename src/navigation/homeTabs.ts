import type { NavTab } from '#models/navigation/choices.ts';
import type { Page } from './pages.ts';

export interface HomeTabs {
  readonly current: NavTab;
  /** The tabs that the member came from, the latest last; each at most once. */
  readonly visited: readonly NavTab[];
  /** The pages that lie over a tab's own screen. They stay while another tab is shown. */
  readonly pages: Readonly<Partial<Record<NavTab, readonly Page[]>>>;
}

export const firstHomeTabs: HomeTabs = { current: 'home', visited: [], pages: {} };

export function withHomeTab(tabs: HomeTabs, tab: NavTab): HomeTabs {
  const { current, visited } = tabs;
  if (tab === current) return tabs;
  return { ...tabs, current: tab, visited: [...visited.filter((one) => one !== current), current] };
}

export const pagesInTab = ({ pages, current }: HomeTabs): readonly Page[] => pages[current] ?? [];

/** The tabs with these pages in the current one. */
export const withPagesInTab = (tabs: HomeTabs, pages: readonly Page[]): HomeTabs => ({
  ...tabs,
  pages: { ...tabs.pages, [tabs.current]: pages },
});

/**
 * One Back: through the pages in the tab, through the tabs that were left, then home; nothing when that
 * is where the member is.
 */
export function homeTabsBelow(tabs: HomeTabs): HomeTabs | undefined {
  const { current, visited } = tabs;
  const pages = pagesInTab(tabs);
  if (pages.length > 0) return withPagesInTab(tabs, pages.slice(0, -1));
  const last = visited.at(-1);
  if (last !== undefined) return { ...tabs, current: last, visited: visited.slice(0, -1) };
  return current === 'home' ? undefined : { ...tabs, current: 'home' };
}
