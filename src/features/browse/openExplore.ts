import { openHomeTab } from '#navigation/navigator.ts';
import { memberMailbox } from '#store/memberMailbox.ts';
import type { ExploreTab } from './exploreTabs.ts';

export interface ExploreWish {
  readonly section: ExploreTab;
  /** Exactly these filters apply; none leave the list as it is. */
  readonly filterIds: readonly string[];
}

/** What the explore tab shall show. Its screen takes each wish when it is there. */
export const exploreWishes = memberMailbox<ExploreWish>();

export function openExplore(section: ExploreTab, filterIds: readonly string[] = []): void {
  openHomeTab('explore');
  exploreWishes.put({ section, filterIds });
}

/** The recommended goals in the explore tab shall come into sight. */
export const recommendedGoalsWishes = memberMailbox<'see'>();

export function openForYouGoals(): void {
  openExplore('forYou');
  recommendedGoalsWishes.put('see');
}
