import type { ExploreTab } from '#features/filters/exploreTabs.ts';
import { openHomeTab } from '#navigation/navigator.ts';
import { createSessionChannel } from '#store/sessionChannel.ts';

export interface ExploreRequest {
  readonly section: ExploreTab;
  /** The filters to apply. An empty list keeps the current filters. */
  readonly filterIds: readonly string[];
}

/** Requests to open a part of the explore tab. They wait until the tab is open. */
export const exploreRequests = createSessionChannel<ExploreRequest>();

export function openExplore(section: ExploreTab, filterIds: readonly string[] = []): void {
  openHomeTab('explore');
  exploreRequests.put({ section, filterIds });
}

/** Requests to scroll to the recommended goals on the explore tab. */
export const recommendedGoalsRequests = createSessionChannel<'see'>();

export function openForYouGoals(): void {
  openExplore('forYou');
  recommendedGoalsRequests.put('see');
}
