/*
 * Turns the chart data of one period into bars and draws them as columns, with the texts and scale
 * that fit the activity and the kind of period. The bars are computed first, since the best bar,
 * the measure and the labels all derive from them.
 */
import { ColumnChart } from '#design/charts/ColumnChart.tsx';
import { commonTexts } from '#l10n/common.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { Chart } from '#models/progress/charts.ts';
import type { Activity } from '../activityBars.ts';
import { barsOf, barTexts, bestBar, measureOf } from '../activityBars.ts';
import type { PeriodKind } from '../periods.ts';

interface ActivityChartProps {
  readonly chart: Chart;
  readonly activity: Activity;
  readonly kind: PeriodKind;
  readonly height: number;
  /** Hides the unit, for small charts. */
  readonly isPlain?: boolean | undefined;
}

/** A chart of a week, month or year. Initially, the best bar is selected. */
export function ActivityChart({ chart, activity, kind, height, isPlain }: ActivityChartProps) {
  const bars = barsOf(chart, kind);
  // Undefined if no bar has a positive total; then nothing is selected and no label is replaced.
  // In a year, only the first, best and last bars are labeled: five bars with the best at index 3
  // give 0, 3 and 4.
  const best = bestBar(bars);
  // The title of the best bar and titleText are taken out because they need the index of a bar.
  // The remaining texts go to the chart as they are.
  const { best: bestTitle, titleText, ...texts } = barTexts[kind];
  const { unitLabel, ...measure } = measureOf(activity, kind, bars);
  return (
    <ColumnChart
      {...texts}
      {...measure}
      label={commonTexts[activity]}
      height={height}
      items={bars}
      yValue={({ total }) => total}
      titleText={(bar) => titleText(bar, bars.indexOf(bar))}
      unitLabel={isPlain ? undefined : unitLabel}
      selectedIndex={best}
      labelOverrides={best === undefined ? undefined : { [best]: bestTitle }}
      labeledIndices={kind === 'year' ? [0, best ?? 0, bars.length - 1] : undefined}
      emptyText={progressTexts.noWorkoutDuringPeriod}
    />
  );
}
