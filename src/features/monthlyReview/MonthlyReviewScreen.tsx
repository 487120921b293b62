/*
 * Lets the member page through months and shows the figures of the selected one. The page index
 * selects a last day, which identifies the month for the request, the figures and all parts below.
 * Loaded data isn't taken from the request's result but read from the store, from which the
 * figures are computed on each render. Sharing is offered only once there are figures with some
 * training, and not to clinic accounts.
 */
import { useEffect, useState } from 'react';
import { monthKey } from '#api/responses/chartKey.ts';
import { ShareAction } from '#design/buttons/ShareAction.tsx';
import { PagingChartCarousel } from '#design/charts/PagingChartCarousel.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useReloadWhenStale } from '#design/hooks/useReloadWhenStale.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { usePeriods } from '#features/progress/usePeriods.ts';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import { dayOf, startOfDay } from '#models/kernel/calendarDay.ts';
import { now, toDate } from '#models/kernel/dateTime.ts';
import type { PageProps } from '#navigation/routes.ts';
import { storeActions, useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';
import { monthFigures, offeredMonth } from './monthFigures.ts';
import { loadMonthlyReview } from './monthlyReviewRequests.ts';
import css from './MonthlyReviewScreen.module.css';
import { ActivityCalendar } from './parts/ActivityCalendar.tsx';
import { MonthAchievements } from './parts/MonthAchievements.tsx';
import { MonthHighlights } from './parts/MonthHighlights.tsx';
import { MonthStats } from './parts/MonthStats.tsx';
import { MonthVolume } from './parts/MonthVolume.tsx';
import { shareMonthlyReview } from './share/shareMonthlyReview.tsx';

/** Shows the member's training in a month, and the increase from the previous month. */
export function MonthlyReviewScreen({ year, month }: PageProps<'monthlyReview'>) {
  const months = usePeriods('month');
  // Computed once, so the carousel keeps its initial page when the list of months or the route
  // changes later.
  const [first] = useState(() =>
    offeredMonth(
      months.map(({ lastDay }) => lastDay),
      year,
      month,
    ),
  );
  const [index, setIndex] = useState(first);
  // The index is valid as long as there is at least one month, because the start index is taken
  // from this list and the carousel ends at its last page.
  const { lastDay } = months[index]!;
  // A new last day gives the request other arguments, so changing the page loads that month.
  const load = useLoad(loadMonthlyReview, useMemberId(), lastDay);
  useReloadWhenStale(load, 'workouts');
  useCatalogue('movements');
  const monthlyStatistics = useFromStore((state) => state.monthlyStatistics);
  const strengthScoreActivityAllTime = useFromStore((state) => state.strengthScoreActivityAllTime);
  // Undefined while the store lacks the daily charts of this month, even if its totals are there.
  const figures = monthFigures({ monthlyStatistics, strengthScoreActivityAllTime }, lastDay);
  const isClinic = useFromStore(selectIsClinicAccount);
  // Days are compared as text, which works because they are written as year, month and day. On
  // 2026-06-17, the review ending 2026-05-31 is marked and the one ending 2026-06-30 is not. On
  // the last day itself the month still isn't over. The effect depends on the last day alone, so a
  // month that ends while it is shown is marked only when it is shown again.
  useEffect(() => {
    // Don't mark the current month as seen, because its review is offered again when it is over.
    if (lastDay < dayOf(now()))
      storeActions().setHasSeenMonthlyReviewAlert({
        month: monthKey(toDate(startOfDay(lastDay))),
        isSeen: true,
      });
  }, [lastDay]);

  const title = capitalizeWords(progressTexts.monthReview(formatDate(lastDay, 'MMMM y')));
  // Either figure is enough, since a workout can have a duration without any volume. Before the
  // figures have loaded this is undefined, which hides the share button as well.
  const hasTrained = figures && (figures.volume.value > 0 || figures.time.value > 0);
  // The content is keyed by month, so changing the page remounts the parts and drops their state,
  // such as an open day in the calendar.
  return (
    <PageScaffold
      title={title}
      isTitleInContent
      testKey="monthlyReview"
      rightActions={
        hasTrained &&
        !isClinic && <ShareAction onTap={() => shareMonthlyReview(lastDay, figures)} />
      }
    >
      <div className={css.months}>
        <PagingChartCarousel
          initialPage={first}
          lastPageIndex={months.length - 1}
          headerHeight={72}
          pageLabel={(page) => months[page]!.title}
          pageBuilder={() => null}
          onPageChanged={setIndex}
          previousLabel={commonTexts.goToPreviousItem(commonTexts.month)}
          nextLabel={commonTexts.goToNextItem(commonTexts.month)}
        />
      </div>
      <AsyncContent load={load} value={figures}>
        {(known) => (
          <div key={lastDay} className={css.month}>
            <MonthVolume month={lastDay} figures={known} />
            <MonthAchievements month={lastDay} />
            <ActivityCalendar month={lastDay} figures={known} />
            <MonthHighlights month={lastDay} topMovementId={known.topMovementId} />
            <MonthStats figures={known} />
          </div>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
