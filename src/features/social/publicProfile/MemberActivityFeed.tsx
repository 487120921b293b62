/*
 * Shows a person's name and avatar above a paged list of their workouts. The activity pages and
 * the profile are requested separately, and the components read both from the store by `userId`.
 * Pulling to refresh repeats only the activity pages.
 */
import { MemberAvatar } from '#design/cards/MemberAvatar.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { usePagination } from '#design/hooks/usePagination.ts';
import { PagedList } from '#design/screen/PagedList.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { socialTexts } from '#l10n/social.ts';
import { joinFirstAndLastName } from '#models/social/member.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { ActivityPost } from '../activity/ActivityPost.tsx';
import { memberActivityPages } from '../activity/activityRequests.ts';
import css from './MemberActivityFeed.module.css';
import { loadProfile } from './profileRequests.ts';

interface MemberActivityFeedProps {
  readonly userId: string;
  readonly testKey: string;
}

/**
 * Works with partial data: the avatar gets just the `userId` until the profile is there.
 */
function MemberTitle({ userId }: Pick<MemberActivityFeedProps, 'userId'>) {
  const profile = useFromStore((state) => state.userProfiles?.get(userId));
  const shown = useFromStore((state) => state.publicPermissions?.get(userId));
  // The full name needs both the profile and the permission. While the permissions are unknown it
  // stays hidden, so a private name doesn't flash up during loading.
  const fullName = profile && shown?.has('fullName') && joinFirstAndLastName(profile);
  return (
    <div className={css.member}>
      <MemberAvatar member={profile ?? { userId }} size={66} />
      <div className={css.names}>
        <h2 className={css.username}>{profile?.username}</h2>
        {fullName}
      </div>
    </div>
  );
}

/** Lists all public workouts of a person. */
export function MemberActivityFeed({ userId, testKey }: MemberActivityFeedProps) {
  const pages = usePagination(memberActivityPages, userId);
  // The result isn't used here, so a failed profile load leaves the title empty but doesn't hold
  // back the list.
  useLoad(loadProfile, useMemberId(), userId);
  // Activities without a `workoutPreview` are filtered out below, which the `workoutPreview!` in
  // the list relies on. A page can therefore add fewer posts than it contains.
  const activities = useFromStore((state) => state.activities?.get(userId));
  const username = useFromStore((state) => state.userProfiles?.get(userId)?.username);
  return (
    <PageScaffold title={username ?? ''} testKey={testKey} isTitleInContent>
      <MemberTitle userId={userId} />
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
