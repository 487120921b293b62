/*
 * Groups the member's workout histories from the store by week and renders each as a card, except
 * the first, which becomes a full post. For that one, the reactions are loaded separately and the
 * history is converted to the format of the feed. The pages come from the caller, which therefore
 * controls when they load, while the items are read from the store.
 */
import { useLoad } from '#design/hooks/useLoad.ts';
import type { Pagination } from '#design/hooks/usePagination.ts';
import { useToday } from '#design/hooks/useToday.ts';
import { PagedList } from '#design/screen/PagedList.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { socialTexts } from '#l10n/social.ts';
import { historyDisplayTime } from '#models/activity/historyTime.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { groupByWeek } from './activityGroups.ts';
import { activityOfHistory } from './activityOfHistory.ts';
import { ActivityPost } from './ActivityPost.tsx';
import { loadLatestActivity } from './activityRequests.ts';
import { ActivitySection } from './ActivitySection.tsx';
import { WorkoutHistoryCard } from './WorkoutHistoryCard.tsx';

/**
 * The rank is found by identity, so `history` must be an element of `histories` and not a copy,
 * which would get rank 0. The third of 20 workouts gets rank 3 and `numDisplayed` 20, whatever
 * week it is in.
 */
const breadcrumbsOf = (histories: readonly WorkoutHistory[], history: WorkoutHistory) => ({
  fromWhereTab: 'Activity',
  fromWherePage: 'Activity - Only You',
  fromWhereRankWithinRow: histories.indexOf(history) + 1,
  numDisplayed: histories.length,
});

/** Lists the member's own workouts by week. The latest one is shown with its reactions. */
export function OwnHistory({ pages }: { readonly pages: Pagination }) {
  const userId = useMemberId();
  const histories = useFromStore((state) => state.workoutHistories) ?? [];
  // The first history counts as the latest, so the list has to start with the newest. Undefined if
  // there are no workouts, in which case `loadLatestActivity` returns without a request.
  const [latest] = histories;
  useLoad(loadLatestActivity, userId, latest?.id);
  const today = useToday();
  // Without `isTodayApart`, today's workouts stay in the section of the current week.
  const weeks = groupByWeek(histories, {
    dayOf: (history) => dayOf(historyDisplayTime(history)),
    today,
  });
  // A single week needs no heading, unless there is a next page that may add another week. The
  // heading is then shown from the start instead of appearing once that page has loaded.
  const hasTitles = weeks.length > 1 || pages.next !== undefined;
  return (
    <PagedList
      pages={pages}
      items={weeks}
      empty={
        <EmptyState
          title={socialTexts.emptyActivityHeader}
          subtitle={socialTexts.emptyActivitySubheader}
        />
      }
    >
      {(week) => (
        <ActivitySection key={week.title} group={week} hasTitle={hasTitles}>
          {(history) =>
            history === latest ? (
              <ActivityPost
                key={history.id}
                activity={activityOfHistory(history)}
                ownerId={userId}
                context="you"
                breadcrumbs={breadcrumbsOf(histories, history)}
              />
            ) : (
              <WorkoutHistoryCard
                key={history.id}
                history={history}
                breadcrumbs={breadcrumbsOf(histories, history)}
              />
            )
          }
        </ActivitySection>
      )}
    </PagedList>
  );
}
