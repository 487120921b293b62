/*
 * Shows the workout histories from the store as a list with one section per calendar day. The
 * pagination requests the pages, while the list itself is built from the store, so a page appears
 * here once its workouts are stored. Each history gets a day title, histories with the same title
 * form a section, and `PagedList` renders one `ActivitySection` per day with a card for each
 * workout.
 */
import { usePagination } from '#design/hooks/usePagination.ts';
import { useReloadWhenStale } from '#design/hooks/useReloadWhenStale.ts';
import { useToday } from '#design/hooks/useToday.ts';
import { PagedList } from '#design/screen/PagedList.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import { socialTexts } from '#l10n/social.ts';
import { historyDisplayTime } from '#models/activity/historyTime.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { groupByTitle } from './activityGroups.ts';
import { historyPages } from './activityRequests.ts';
import { ActivitySection } from './ActivitySection.tsx';
import { WorkoutHistoryCard } from './WorkoutHistoryCard.tsx';

/**
 * The title is also the key by which workouts are grouped, so it must be the same for all workouts
 * of a day. With today at 2026-04-01, that day gets the "today" text followed by its date, and
 * 2026-03-30 gets its weekday and date.
 */
const dayTitle = (day: string, today: string): string =>
  day === today
    ? `${commonTexts.today}, ${formatDate(day, 'MMM d')}`
    : formatDate(day, 'EEE, MMM d');

/** Lists the workouts on the trainers of a clinic, whose members share one account. */
export function ClinicActivityScreen() {
  const pages = usePagination(historyPages, useMemberId());
  useReloadWhenStale(pages, 'workouts');
  const histories = useFromStore((state) => state.workoutHistories) ?? [];
  const today = useToday();
  // Recomputed with `today`, so the special title moves on when the day changes.
  const days = groupByTitle(histories, (one) => dayTitle(dayOf(historyDisplayTime(one)), today));
  return (
    <PageScaffold title={socialTexts.myClinicFeed}>
      <PullToRefresh loads={[pages]} />
      <PagedList
        pages={pages}
        items={days}
        empty={
          <EmptyState
            title={socialTexts.emptyActivityHeader}
            subtitle={socialTexts.emptyActivitySubheader}
          />
        }
      >
        {(day) => (
          <ActivitySection key={day.title} group={day} hasTitle>
            {(history) => (
              <WorkoutHistoryCard
                key={history.id}
                history={history}
                breadcrumbs={{ fromWhereTab: 'Activity', fromWherePage: 'Activity - Only You' }}
              />
            )}
          </ActivitySection>
        )}
      </PagedList>
    </PageScaffold>
  );
}
