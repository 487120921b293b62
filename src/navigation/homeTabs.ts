import type { NavTab } from '#models/navigation/choices.ts';

export interface HomeTabs {
  readonly current: NavTab;
  /** The tabs that the member came from, the latest last; each at most once. */
  readonly visited: readonly NavTab[];
}

export const firstHomeTabs: HomeTabs = { current: 'home', visited: [] };

export function withHomeTab(tabs: HomeTabs, tab: NavTab): HomeTabs {
  const { current, visited } = tabs;
  if (tab === current) return tabs;
  return { current: tab, visited: [...visited.filter((one) => one !== current), current] };
}

/** One Back: through the tabs that were left, then home; nothing when that is where the member is. */
export function previousHomeTab({ current, visited }: HomeTabs): HomeTabs | undefined {
  const last = visited.at(-1);
  if (last !== undefined) return { current: last, visited: visited.slice(0, -1) };
  return current === 'home' ? undefined : firstHomeTabs;
}
