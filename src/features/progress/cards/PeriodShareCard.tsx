/*
 * Renders a card with the chart and totals of one period, for sharing as an image. The chart is
 * loaded by the card itself, which reports itself as pending in the meantime. Title, period and
 * name don't wait for it, whereas the chart and figures appear once it is there.
 */
import { StatValueWithLabel } from '#design/figures/NumberWithUnitText.tsx';
import { Logo } from '#design/images/Logo.tsx';
import { useReportPending } from '#design/images/pendingContent.ts';
import { NameAndDate } from '#features/sharing/cards/NameAndDate.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatDuration, formatWholeNumber } from '#l10n/format.ts';
import { now } from '#models/kernel/dateTime.ts';
import type { Activity } from '../activityBars.ts';
import { ActivityChart } from '../parts/ActivityChart.tsx';
import type { Period, PeriodKind } from '../periods.ts';
import { useActivityChart } from '../useActivityChart.ts';
import css from './ProgressShareCards.module.css';

interface PeriodShareCardProps {
  readonly activity: Activity;
  readonly title: string;
  readonly kind: PeriodKind;
  readonly period: Period;
}

/** A share card for a week, month or year. 320 × 320 pixels. */
export function PeriodShareCard({ activity, title, kind, period }: PeriodShareCardProps) {
  const [load, chart] = useActivityChart(activity, kind, period);
  // Pending only while a chart is missing and still being loaded. When the load is no longer busy,
  // the card counts as complete even without a chart.
  useReportPending(!chart && load.busy);
  // Adds up the bars, with a missing total as 0: 1200, none and 800 give 2000. Only volume uses
  // this sum; workouts take `totalWorkouts` from the chart.
  const volume = (chart?.chartData ?? []).reduce((sum, { total = 0 }) => sum + total, 0);
  return (
    <div className={css.card}>
      <Logo className={css.logo} />
      <h2 className={css.title}>{title}</h2>
      <p className={css.period}>{period.title}</p>
      <div className={css.chart}>
        {chart && (
          <ActivityChart chart={chart} activity={activity} kind={kind} height={117} isPlain />
        )}
      </div>
      {chart && (
        <div className={css.figures}>
          <StatValueWithLabel
            value={formatWholeNumber(activity === 'volume' ? volume : chart.totalWorkouts)}
            label={title}
          />
          <StatValueWithLabel
            value={formatDuration(chart.totalDuration)}
            label={commonTexts.duration}
          />
        </div>
      )}
      <NameAndDate at={now()} />
    </div>
  );
}
