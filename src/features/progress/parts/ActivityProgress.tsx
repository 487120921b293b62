/*
 * Shows the total, the history and the records of one activity, and lets the member share what is
 * visible. The statistic comes from the store and fills the header as well as the table, while
 * each tab holds a carousel with the periods of one kind. The open tab and the page of each
 * carousel are kept here rather than in the carousels, because sharing needs the visible period of
 * all three kinds.
 */
import { useState } from 'react';
import { TabsView } from '#design/choices/TabsView.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { StatsTable } from '#design/rows/StatsTable.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { commonTexts } from '#l10n/common.ts';
import { progressTexts } from '#l10n/progress.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import type { Activity } from '../activityBars.ts';
import { activitySections, activityTitles, selectActivityStatistic } from '../activityStats.ts';
import type { PeriodKind } from '../periods.ts';
import { loadStatistics } from '../progressRequests.ts';
import { shareActivity } from '../shareActivity.tsx';
import { usePeriods } from '../usePeriods.ts';
import css from './ActivityProgress.module.css';
import { PeriodCarousel } from './PeriodCarousel.tsx';
import { ProgressPage } from './ProgressPage.tsx';

/**
 * The position in this list is also the index of the tab and of the entry in the pages state, so
 * all three must keep the same order.
 */
const kinds: readonly PeriodKind[] = ['week', 'month', 'year'];

/**
 * The member's volume or workouts: the total, charts for each week, month and year, and records.
 */
export function ActivityProgress({ activity }: { readonly activity: Activity }) {
  const load = useLoad(loadStatistics, useMemberId());
  const statistic = useFromStore((state) => selectActivityStatistic(state, activity));
  // The hooks are called one by one, not in a loop over the kinds, which keeps their order fixed
  // as React requires.
  const history = {
    week: usePeriods('week'),
    month: usePeriods('month'),
    year: usePeriods('year'),
  };
  const [tab, openTab] = useState(0);
  // Each carousel starts at its last period. With 57 weeks, the first page is 56. The initial
  // value is used for the first render only; later, a page change replaces its own entry in a copy
  // of the latest array, so the pages of the other tabs are kept.
  const [pages, setPages] = useState(kinds.map((kind) => history[kind].length - 1));

  return (
    <ProgressPage
      caption={activityTitles[activity]}
      figure={statistic?.total}
      unit={activity === 'volume' ? commonTexts.lbs : undefined}
      share={
        statistic &&
        (() =>
          shareActivity(
            statistic,
            kinds.map((kind, index) => ({ kind, period: history[kind][pages[index]!]! })),
            tab,
          ))
      }
    >
      <AsyncContent load={load} value={statistic}>
        {(known) => (
          <>
            <h2 className={css.heading}>{commonTexts.history}</h2>
            <TabsView
              keepPagesAlive
              hasMoreBelow
              spacing="around"
              onTabSelected={openTab}
              tabs={kinds.map((kind, index) => ({
                name: commonTexts[kind],
                page: (
                  <PeriodCarousel
                    activity={activity}
                    kind={kind}
                    periods={history[kind]}
                    initialPage={pages[index]!}
                    onPageChanged={(page) => setPages((before) => before.with(index, page))}
                  />
                ),
              }))}
            />
            <h2 className={css.heading}>{progressTexts.stats}</h2>
            <StatsTable sections={activitySections(known)} />
          </>
        )}
      </AsyncContent>
    </ProgressPage>
  );
}
