/*
 * Loads one paginated list for the selected audience and shows it as the friends' feed or the
 * member's own history. The audience comes from a shared hook, and together with the profile's
 * visibility and the member id it decides in `pagesOf` which requests are made. Pulling down
 * refreshes the list along with the relationship stats.
 */
import { emptyPagination } from '#api/request/pagination.ts';
import { SegmentedSelector } from '#design/choices/SegmentedSelector.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { usePagination } from '#design/hooks/usePagination.ts';
import { useReloadWhenStale } from '#design/hooks/useReloadWhenStale.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';
import type { LoadPage } from '#models/api/LoadPage.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { selectIsProfilePublic } from '../selectors.ts';
import { feedPages, historyPages, loadRelationshipStats } from './activityRequests.ts';
import css from './ActivityScreen.module.css';
import type { ActivityAudience } from './audience.ts';
import { audiences, chooseAudience, useAudience } from './audience.ts';
import { FriendsFeed } from './FriendsFeed.tsx';
import { OwnHistory } from './OwnHistory.tsx';

/**
 * The `Record` type requires a label for each audience, so a new one without a label doesn't
 * compile.
 */
const names: Readonly<Record<ActivityAudience, string>> = {
  following: socialTexts.friends,
  onlyYou: socialTexts.onlyYou,
};

/**
 * The member's own history loads even if their profile is hidden. Only the friends' feed depends
 * on it, and a hidden profile gets the empty pagination instead of a feed request.
 */
function pagesOf(audience: ActivityAudience, isPublic: boolean, userId: string): LoadPage {
  if (audience === 'onlyYou') return historyPages(userId);
  return isPublic ? feedPages(userId) : emptyPagination;
}

/** Shows the workouts of the member's friends, or the member's own. */
export function ActivityScreen() {
  const userId = useMemberId();
  const audience = useAudience();
  const isPublic = useFromStore(selectIsProfilePublic);
  // Takes `pagesOf` and its arguments separately, in the order of its parameters.
  const pages = usePagination(pagesOf, audience, isPublic, userId);
  const stats = useLoad(loadRelationshipStats, userId);
  // Names the kinds of change that make the list outdated: following someone alters the feed, and
  // a workout alters the history.
  useReloadWhenStale(pages, 'follows', 'workouts');
  useReloadWhenStale(stats);
  return (
    <PageScaffold title={commonTexts.activity} testKey="e2e:activity-screen">
      <PullToRefresh loads={[pages, stats]} />
      <div className={css.audience}>
        <SegmentedSelector
          label={commonTexts.activity}
          items={audiences}
          selected={audience}
          onSelected={chooseAudience}
          textOf={(one) => names[one]}
        />
      </div>
      {audience === 'following' ? <FriendsFeed pages={pages} /> : <OwnHistory pages={pages} />}
    </PageScaffold>
  );
}
