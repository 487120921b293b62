import { openHomeTab } from '#navigation/navigator.ts';
import { memberMailbox } from '#store/memberMailbox.ts';

export type ExploreSection =
  | 'forYou'
  | 'workout'
  | 'program'
  | 'onTheGo'
  | 'coaches'
  | 'articles'
  | 'wexal101'
  | 'movements';

interface ExploreWish {
  readonly section: ExploreSection;
  /** Exactly these filters apply; none leave the list as it is. */
  readonly filterIds: readonly string[];
}

/**
 * What the explore tab shall show. Its screen takes each wish when it is there:
 * `useEffect(() => exploreWishes.open(show), [])`
 */
export const exploreWishes = memberMailbox<ExploreWish>();

export function openExplore(section: ExploreSection, filterIds: readonly string[] = []): void {
  openHomeTab('explore');
  exploreWishes.put({ section, filterIds });
}

/** The recommended goals in the explore tab shall come into sight. */
export const recommendedGoalsWishes = memberMailbox<'see'>();

export function openForYouGoals(): void {
  openExplore('forYou');
  recommendedGoalsWishes.put('see');
}
