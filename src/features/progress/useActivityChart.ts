/*
 * Loads the chart of one week, month or year and reads it from the store, where it stays available
 * during a reload. Request and lookup take their grouping and limit from one table, so that the
 * key of the lookup fits what was requested.
 */
import { statisticChartKey } from '#api/responses/chartKey.ts';
import type { Load } from '#design/hooks/useLoad.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useReloadWhenStale } from '#design/hooks/useReloadWhenStale.ts';
import type { AppState } from '#models/AppState.ts';
import type { Chart } from '#models/progress/charts.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import type { Activity } from './activityBars.ts';
import type { Period, PeriodKind } from './periods.ts';
import { loadStatisticChart } from './progressRequests.ts';

/**
 * Each period is divided into the next smaller unit. A week has 7 days and a year 12 months, but
 * the number of weeks in a month varies, so it has no limit.
 */
const grouping = {
  week: { groupBy: 'day', limit: 7 },
  month: { groupBy: 'week', limit: undefined },
  year: { groupBy: 'month', limit: 12 },
} as const;

function selectChart(state: AppState, activity: Activity, kind: PeriodKind, lastDay: string) {
  const statistic = state.statistics?.get(activity);
  // Covers a statistic that isn't loaded yet, and narrows the type to the two kinds whose charts
  // are read here.
  if (statistic?.$ !== 'StatisticVolume' && statistic?.$ !== 'StatisticWorkouts') return undefined;
  const { groupBy, limit } = grouping[kind];
  return statistic.charts?.get(groupBy)?.get(statisticChartKey(lastDay, groupBy, limit));
}

/** Returns the chart of a period. While it is reloading, returns the stored version. */
export function useActivityChart(
  activity: Activity,
  kind: PeriodKind,
  { lastDay }: Period,
): readonly [Load, Chart | undefined] {
  const { groupBy, limit } = grouping[kind];
  const load = useLoad(loadStatisticChart, useMemberId(), activity, groupBy, lastDay, limit);
  useReloadWhenStale(load, 'workouts');
  return [load, useFromStore((state) => selectChart(state, activity, kind, lastDay))];
}
