import { noPages } from '#api/request/paging.ts';
import { SegmentedSelector } from '#design/choices/SegmentedSelector.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import { useFreshness } from '#design/screen/useFreshness.ts';
import { useLoad } from '#design/screen/useLoad.ts';
import { usePages } from '#design/screen/usePages.ts';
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

const names: Readonly<Record<ActivityAudience, string>> = {
  following: socialTexts.friends,
  onlyYou: socialTexts.onlyYou,
};

function pagesOf(audience: ActivityAudience, isPublic: boolean, userId: string): LoadPage {
  if (audience === 'onlyYou') return historyPages(userId);
  return isPublic ? feedPages(userId) : noPages;
}

/** Shows the workouts of the member's friends, or the member's own. */
export function ActivityScreen() {
  const userId = useMemberId();
  const audience = useAudience();
  const isPublic = useFromStore(selectIsProfilePublic);
  const pages = usePages(pagesOf, audience, isPublic, userId);
  const stats = useLoad(loadRelationshipStats, userId);
  useFreshness(pages, 'follows', 'workouts');
  useFreshness(stats);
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
