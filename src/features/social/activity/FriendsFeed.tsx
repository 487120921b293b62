/*
 * Turns the activity feed in the store into sections by week, with today's posts in a section of
 * their own. Each activity gets its rank in the whole feed before the grouping, then passes
 * through `groupByWeek` and `ActivitySection` to a memoized post. The profile visibility is
 * checked first: unless the profile is public, a promo banner replaces the feed. An empty list
 * shows either a spinner or a hint, depending on whether the feed has arrived in the store.
 */
import { memo, useDeferredValue } from 'react';
import type { Pagination } from '#design/hooks/usePagination.ts';
import { useToday } from '#design/hooks/useToday.ts';
import { PageSpinner } from '#design/screen/AsyncContent.tsx';
import { PagedList } from '#design/screen/PagedList.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { socialTexts } from '#l10n/social.ts';
import type { AppState } from '#models/AppState.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { now, parseDateTime } from '#models/kernel/dateTime.ts';
import type { Activity } from '#models/social/feed.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { selectIsProfilePublic } from '../selectors.ts';
import { ActivityFeedPromoBanner } from './ActivityFeedPromoBanner.tsx';
import { groupByWeek } from './activityGroups.ts';
import { ActivityPost } from './ActivityPost.tsx';
import { ActivitySection } from './ActivitySection.tsx';
import { FeedHeader } from './FeedHeader.tsx';

/**
 * An activity whose time can't be parsed is dated now, so it lands in today's section instead of
 * breaking the grouping.
 */
const dayOfActivity = ({ activityTime = '' }: Activity): string =>
  dayOf(parseDateTime(activityTime) ?? now());

/** Selects a person whom the member follows, from the list of followed people. */
const followed =
  (userId: string, otherId: string | undefined) =>
  ({ followings }: AppState) =>
    followings?.get(userId)?.find((one) => one.userId === otherId);

/**
 * Passed as separate props, because `memo` compares props one by one. The object that pairs an
 * activity with its rank is created anew in each render and would defeat the comparison.
 */
interface FeedPostProps {
  readonly activity: Activity;
  /** Position of the post in the feed, starting with 1, for analytics. */
  readonly rank: number;
  /**
   * Number of activities in the whole feed, not in the section.
   */
  readonly count: number;
}

/** Memoized, so that unchanged posts don't re-render when the feed reloads. */
const FeedPost = memo(({ activity, rank, count }: FeedPostProps) => {
  const { workoutPreview, socialProfileTile, userId: ownerId = '' } = activity;
  // The followed person is a fallback for activities that come without a profile tile. The hook
  // has to stay above the early return, because React needs the same hooks in each render.
  const friend = useFromStore(followed(useMemberId(), ownerId));
  // An activity without a workout preview renders nothing, but it keeps its rank and is included
  // in `count`.
  if (!workoutPreview) return null;
  return (
    <ActivityPost
      activity={workoutPreview}
      ownerId={ownerId}
      owner={socialProfileTile ?? friend}
      context="following"
      breadcrumbs={{
        fromWhereTab: 'Activity',
        fromWherePage: 'Activity - Friends',
        fromWhereRankWithinRow: rank,
        numDisplayed: count,
      }}
    />
  );
});

function NothingYet() {
  const userId = useMemberId();
  const stats = useFromStore((state) => state.relationshipStats?.get(userId));
  // Missing statistics and a total of 0 both lead to the text for members who follow nobody.
  return stats?.totalFollowings ? (
    <EmptyState
      title={socialTexts.emptySocialActivityHeaderWithFollowings}
      subtitle={socialTexts.emptySocialActivitySubheaderWithFollowings}
    />
  ) : (
    <EmptyState
      title={socialTexts.emptySocialActivityHeaderNoFollowings}
      subtitle={socialTexts.emptySocialActivitySubheaderNoFollowings}
    />
  );
}

/**
 * Shows the workouts of the member's friends. Members with a hidden profile see an invitation to
 * share it.
 */
export function FriendsFeed({ pages }: { readonly pages: Pagination }) {
  const isPublic = useFromStore(selectIsProfilePublic);
  // Deferred, because the feed loads while the member uses the home tab, which must stay
  // responsive.
  const known = useDeferredValue(useFromStore((state) => state.activityFeed));
  // `known` stays separate from `feed`, because undefined means that no feed has arrived yet
  // (spinner), while an empty array means that there are no posts (hint).
  const feed = known ?? [];
  const today = useToday();
  // Returns only after the hooks above have run, so their order stays the same when the visibility
  // changes.
  if (!isPublic) return <ActivityFeedPromoBanner />;
  // The rank is assigned before grouping, so it continues across sections: if today's section
  // holds the first 2 posts, the next section starts with rank 3.
  const weeks = groupByWeek(
    feed.map((activity, index) => ({ activity, rank: index + 1 })),
    {
      dayOf: ({ activity }) => dayOfActivity(activity),
      today,
      isTodayApart: true,
    },
  );
  return (
    <>
      <FeedHeader />
      <PagedList pages={pages} items={weeks} empty={known ? <NothingYet /> : <PageSpinner />}>
        {(week) => (
          <ActivitySection key={week.title} group={week} hasTitle={weeks.length > 1}>
            {(post) => <FeedPost key={post.activity.activityId} {...post} count={feed.length} />}
          </ActivitySection>
        )}
      </PagedList>
    </>
  );
}
