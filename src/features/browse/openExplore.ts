import { openHomeTab } from '#navigation/navigator.ts';
import { memberMailbox } from '#store/memberMailbox.ts';
import type { ExploreTab } from './exploreTabs.ts';

export interface ExploreWish {
  readonly section: ExploreTab;
  /** The filters to apply. An empty list keeps the current filters. */
  readonly filterIds: readonly string[];
}

/** Requests to open a part of the explore page. They wait until the page is open. */
export const exploreWishes = memberMailbox<ExploreWish>();

export function openExplore(section: ExploreTab, filterIds: readonly string[] = []): void {
  openHomeTab('explore');
  exploreWishes.put({ section, filterIds });
}

/** Requests to scroll to the recommended goals on the explore page. */
export const recommendedGoalsWishes = memberMailbox<'see'>();

export function openForYouGoals(): void {
  openExplore('forYou');
  recommendedGoalsWishes.put('see');
}
