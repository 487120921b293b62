/*
 * Computes a member's statistics from the workout history, either as a chart or as totals for
 * single days. A chart request is divided into periods, the histories are limited to the whole
 * range, and each period then becomes one bar. The daily list groups the histories by day once and
 * looks up each date. Workouts from outside the app are kept apart from the member's own history
 * in both.
 */
import { endpoints } from '#api/endpoints.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { dayAfter, dayOf } from '#models/kernel/calendarDay.ts';
import { Chart, ChartData, ChartGroupType } from '#models/progress/charts.ts';
import { DailyMetrics, StatisticType } from '#models/progress/statistics.ts';
import { today } from '../data/days.ts';
import { groupBy, sumOf } from '../data/lists.ts';
import type { MockRequest, MockResponse } from './handler.ts';
import { handler, jsonListResponse, jsonResponse } from './handler.ts';
import { outsideHistories } from './history.ts';
import { chartPeriods, isIn } from './periods.ts';

const totalsOf = (histories: readonly WorkoutHistory[]) => ({
  totalWorkouts: histories.length,
  totalVolume: sumOf(histories, ({ totalVolume }) => totalVolume),
  totalWork: sumOf(histories, ({ totalWork }) => totalWork),
});

/**
 * Returns the value of a bar: pounds, seconds, or the number of workouts, depending on the chart.
 */
function barTotal(type: StatisticType, group: ChartGroupType, within: readonly WorkoutHistory[]) {
  // Volume ignores the grouping. For 'workouts', bars show seconds except in charts by month,
  // where they show the number of workouts. Every other type shows a number as well.
  if (type === 'volume') return sumOf(within, ({ totalVolume }) => totalVolume);
  const isTime = type === 'workouts' && group !== 'month';
  return isTime ? sumOf(within, ({ totalDuration }) => totalDuration) : within.length;
}

function chartOf({ owner, params, query }: MockRequest): MockResponse {
  const type = StatisticType.read(params['statisticType']);
  const group = query.has('groupBy') ? ChartGroupType.read(query.get('groupBy')) : 'day';
  const periods = chartPeriods(group, query);
  // The periods must not be empty and must be in order of time, as the first and last of them
  // limit the range. The totals of the chart are taken from the same filtered histories.
  const isShown = isIn({ from: periods[0]!.from, to: periods.at(-1)!.to });
  const histories = (type === 'externalWorkouts' ? outsideHistories(owner) : owner.history).filter(
    ({ utcTimestamp }) => isShown(utcTimestamp),
  );
  const chartData = periods.map((period) => {
    const within = histories.filter(({ utcTimestamp }) => isIn(period)(utcTimestamp));
    // Fractions are cut off, so a total of 0.9 becomes 0 and doesn't make a month active below.
    return ChartData.make({ date: period.from, total: Math.trunc(barTotal(type, group, within)) });
  });
  // Without an active month this is -1, and `slice(-1)` keeps just the last bar. If the first
  // active month has index 4 of 12, 8 bars remain.
  const firstActive = chartData.findIndex(({ total }) => total! > 0);
  return jsonResponse(
    Chart,
    Chart.make({
      ...totalsOf(histories),
      totalDuration: sumOf(histories, ({ totalDuration }) => totalDuration),
      totalTimeUnderTension: sumOf(histories, ({ timeUnderTension }) => timeUnderTension),
      // Charts of a year start with the first active month. Without one, they only contain the last
      // month.
      chartData: group === 'month' ? chartData.slice(firstActive) : chartData,
    }),
  );
}

/** Returns one entry for each day, starting with today. */
function dailyMetrics({ owner, query }: MockRequest): MockResponse {
  const dayOfHistory = ({ utcTimestamp }: WorkoutHistory) => dayOf(utcTimestamp);
  const byDay = groupBy(owner.history, dayOfHistory);
  const outside = groupBy(outsideHistories(owner), dayOfHistory);
  // Index 0 is today and index 1 yesterday. Without the parameter, the list covers 60 days.
  const days = Array.from({ length: Number(query.get('days') ?? 60) }, (_, index) =>
    dayAfter(today(), -index),
  );
  // Days without workouts aren't skipped: they get the totals of an empty list.
  return jsonListResponse(
    DailyMetrics,
    days.map((date) =>
      DailyMetrics.make({
        date,
        ...totalsOf(byDay.get(date) ?? []),
        totalExternalActivities: outside.get(date)?.length ?? 0,
      }),
    ),
  );
}

export const chartHandlers = [
  handler(endpoints.statisticDetails, 'get', chartOf),
  handler(endpoints.dailyMetrics, 'get', dailyMetrics),
];
