import { PagedList } from '#design/screen/PagedList.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import { usePages } from '#design/screen/usePages.ts';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { socialTexts } from '#l10n/social.ts';
import { useFromStore } from '#store/appStore.ts';
import { ActivityPost } from '../activity/ActivityPost.tsx';
import { memberActivityPages } from '../activity/activityRequests.ts';
import css from './MemberActivityFeed.module.css';

interface MemberActivityFeedProps {
  readonly userId: string;
}

/** All workouts that a member shows. */
export function MemberActivityFeed({ userId }: MemberActivityFeedProps) {
  const pages = usePages(memberActivityPages, userId);
  const activities = useFromStore((state) => state.activities?.get(userId));
  const username = useFromStore((state) => state.userProfiles?.get(userId)?.username);
  return (
    <PageScaffold title={username ?? ''}>
      <PullToRefresh loads={[pages]} />
      <PagedList
        pages={pages}
        items={activities?.filter((one) => one.workoutPreview)}
        className={css.posts}
        empty={<EmptyState title={socialTexts.noWorkouts} />}
      >
        {({ activityId, workoutPreview }) => (
          <ActivityPost
            key={activityId}
            activity={workoutPreview!}
            ownerId={userId}
            context="profile"
            breadcrumbs={{ fromWherePage: 'User Specific Activity Feed' }}
          />
        )}
      </PagedList>
    </PageScaffold>
  );
}
