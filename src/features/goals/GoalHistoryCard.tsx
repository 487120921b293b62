/*
 * Draws the weekly history of one goal as a chart, with a switch between a span of 8 weeks and one
 * of 52. The selected entry of a constant table decides the span, the caption, the chart component
 * and the analytics event, so a single state value drives the card. Scores and targets come in
 * from the parent and pass through goalHistory, together with the span and today, before they
 * reach the chart.
 */
import { useState } from 'react';
import { WeeklyMetricBarChart } from '#design/charts/WeeklyMetricBarChart.tsx';
import { WeeklyMetricLineChart } from '#design/charts/WeeklyMetricLineChart.tsx';
import { SegmentedSelector } from '#design/choices/SegmentedSelector.tsx';
import { LegendSwatch } from '#design/figures/LegendSwatch.tsx';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { goalsTexts } from '#l10n/goals.ts';
import { goalTexts, goalUnitLabel } from '#l10n/records/goalTexts.ts';
import type { Goal, MetricScore, TargetScore } from '#models/catalogue/goals.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { goalHistory, historySpan } from './goalHistory.ts';
import css from './TrainingGoals.module.css';

/**
 * Both charts receive the same props below, so an entry can swap one for the other. The 52 weeks
 * are presented as 12 months. The short label is the number plus the first letter of the localized
 * word, so "week" would give "8w".
 */
const views = [
  {
    weeks: 8,
    name: commonTexts.numWeeks(8),
    short: `8${commonTexts.week.charAt(0)}`,
    event: 'metricsTile8WeekViewOpened',
    Chart: WeeklyMetricBarChart,
  },
  {
    weeks: 52,
    name: goalsTexts.numMonths(12),
    short: `12${commonTexts.month.charAt(0)}`,
    event: 'metricsTile12MonthViewOpened',
    Chart: WeeklyMetricLineChart,
  },
] as const;

interface GoalHistoryCardProps {
  readonly goal: Goal;
  readonly kind: 'focusArea' | 'interest' | 'other';
  /**
   * GoalProgress looks up scores and targets in maps by metric id, so either is undefined when its
   * map has no entry.
   */
  readonly scores: readonly MetricScore[] | undefined;
  readonly targets: readonly TargetScore[] | undefined;
  readonly today: string;
}

/** The last eight weeks of a goal with their targets, or the trend of the last year. */
export function GoalHistoryCard({ goal, kind, scores, targets, today }: GoalHistoryCardProps) {
  const [view, setView] = useState<(typeof views)[number]>(views[0]);
  const { weeks, name, Chart } = view;
  const { short, isScore, needsUnit } = goalTexts(goal);
  // Affects only the legend: the trend is shown in the color of the kind, the 8 weeks with the
  // stripes of the target.
  const isTrend = weeks === 52;
  return (
    <div className={css.history} data-testid={`retrospective_statistics_${goal.id}`}>
      <div className={css.row}>
        <div>
          <h3 className={css.caption}>
            {accountTexts.last} {name}
          </h3>
          <p className={css.span}>{historySpan(weeks, today)}</p>
        </div>
        <div className={css.views}>
          <SegmentedSelector
            label={short}
            items={views}
            selected={view}
            textOf={({ short }) => short}
            spokenTextOf={(one) => one.name}
            onSelected={(next) => {
              // The event is read from next, because view keeps the former entry until the next
              // render.
              setView(next);
              logAnalyticsEvent(next.event);
            }}
          />
        </div>
      </div>
      <p className={css.measure}>{needsUnit ? `${short} (${goalUnitLabel(goal, 2)})` : short}</p>
      <Chart
        {...goalHistory(scores, targets, { weeks, today })}
        label={short}
        height={200}
        kind={kind}
        metricId={goal.id}
        today={today}
        unitText={isScore ? undefined : (value) => goalUnitLabel(goal, value)}
      />
      <p className={css.legend}>
        <LegendSwatch
          color={isTrend ? `var(--goalColor-${kind})` : `var(--target-stripes), var(--target)`}
        />
        {isTrend ? `${short} ${goalsTexts.trend}` : goalsTexts.weeklyTarget}
      </p>
    </div>
  );
}
