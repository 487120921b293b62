/*
 * Lets the member page through the periods of one kind, with one chart per page. The carousel
 * works with page numbers only, and each number is an index into the periods, which gives both the
 * label and the content of a page. Every page loads its own chart.
 */
import { PagingChartCarousel } from '#design/charts/PagingChartCarousel.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { commonTexts } from '#l10n/common.ts';
import type { Activity } from '../activityBars.ts';
import type { Period, PeriodKind } from '../periods.ts';
import { useActivityChart } from '../useActivityChart.ts';
import { ActivityChart } from './ActivityChart.tsx';
import css from './PeriodCarousel.module.css';

interface PeriodChartProps {
  readonly activity: Activity;
  readonly kind: PeriodKind;
  readonly period: Period;
}

/**
 * The period is split off because it only decides what is loaded. The activity and the kind are
 * also passed on to the chart.
 */
function PeriodChart({ period, ...what }: PeriodChartProps) {
  const [load, known] = useActivityChart(what.activity, what.kind, period);
  return (
    <div className={css.page}>
      <AsyncContent load={load} value={known}>
        {(chart) => <ActivityChart {...what} chart={chart} height={250} />}
      </AsyncContent>
    </div>
  );
}

/**
 * Takes the props of a single chart, but with the whole list of periods in place of one.
 */
interface PeriodCarouselProps extends Omit<PeriodChartProps, 'period'> {
  readonly periods: readonly Period[];
  /** Index of the initially visible page. */
  readonly initialPage: number;
  /**
   * Receives the index of the new page in the periods.
   */
  readonly onPageChanged: (page: number) => void;
}

/**
 * A pager with charts of the member's weeks, months or years. The neighbors of the visible page are
 * loaded, too.
 */
export const PeriodCarousel = ({
  periods,
  initialPage,
  onPageChanged,
  ...what
}: PeriodCarouselProps) => (
  <div className={css.carousel}>
    <PagingChartCarousel
      initialPage={initialPage}
      lastPageIndex={periods.length - 1}
      pageLabel={(page) => periods[page]!.title}
      pageBuilder={(page) => <PeriodChart {...what} period={periods[page]!} />}
      onPageChanged={onPageChanged}
      previousLabel={commonTexts.goToPreviousItem(commonTexts[what.kind])}
      nextLabel={commonTexts.goToNextItem(commonTexts[what.kind])}
    />
  </div>
);
