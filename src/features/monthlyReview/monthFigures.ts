import { reviewChartKey } from '#api/responses/chartKey.ts';
import { endOfMonth, monthAfter } from '#design/calendar/months.ts';
import type { AppState } from '#models/AppState.ts';
import { dayIn, dayOf } from '#models/kernel/calendarDay.ts';
import type { ChartData } from '#models/progress/charts.ts';
import type {
  StatisticType,
  StatisticVolume,
  StatisticWorkouts,
} from '#models/progress/statistics.ts';
import type { StrengthScoreActivity } from '#models/progress/strengthScore.ts';

type MonthSources = Pick<AppState, 'monthlyStatistics' | 'strengthScoreActivityAllTime'>;

/** A value of the month, and its increase from the previous month. */
export interface Compared {
  readonly value: number;
  readonly gain: number;
}

export interface MonthFigures {
  /** The lifted volume, in pounds. */
  readonly volume: Compared;
  /** The total duration of the workouts, in seconds. */
  readonly time: Compared;
  readonly workouts: Compared;
  readonly activeDays: Compared;
  /** Undefined if the month has no score. */
  readonly strengthScore: Compared | undefined;
  /** The volume per day. */
  readonly days: readonly ChartData[];
  /** Days with a workout on the trainer. `trainedElsewhere` contains days with other workouts. */
  readonly trained: ReadonlySet<string>;
  readonly trainedElsewhere: ReadonlySet<string>;
  readonly scores: readonly StrengthScoreActivity[];
  readonly topMovementId: string | undefined;
}

/** Returns the increase in percent of the current value. A decrease counts as 0. */
const compare = (value: number, before: number): Compared => ({
  value,
  gain: before < value ? Math.round(((value - before) / value) * 100) : 0,
});

const isIn = (month: string, date: string | undefined): boolean =>
  date?.slice(0, 7) === month.slice(0, 7);

const sum = (days: readonly ChartData[]): number =>
  days.reduce((all, { total = 0 }) => all + total, 0);

const activeDays = (days: readonly ChartData[]): ReadonlySet<string> =>
  new Set(days.flatMap(({ date, total = 0 }) => (total > 0 ? [dayIn(date)!] : [])));

/**
 * Returns the data of a month, which is identified by its last day. Undefined until its charts have
 * loaded, because the home tab only loads the totals.
 */
export function monthFigures(
  { monthlyStatistics, strengthScoreActivityAllTime = [] }: MonthSources,
  month: string,
): MonthFigures | undefined {
  const statistics = monthlyStatistics?.get(month);
  if (!statistics) return undefined;
  const before = endOfMonth(monthAfter(month, -1));
  const charted = <T extends StatisticVolume | StatisticWorkouts>(type: StatisticType) =>
    statistics.get(type) as T | undefined;
  const chartOf = (type: StatisticType) =>
    charted(type)?.charts?.get('day')?.get(reviewChartKey(month));
  const daysOf = (type: StatisticType, ofMonth: string) =>
    (chartOf(type)?.chartData ?? []).filter(({ date }) => isIn(ofMonth, date));

  const { total: workouts = 0, totalDuration: time = 0 } =
    charted<StatisticWorkouts>('workouts') ?? {};
  const both = chartOf('workouts');
  if (!both || !chartOf('volume')) return undefined;
  const trained = activeDays(daysOf('workouts', month));
  const scoresOf = (ofMonth: string) =>
    strengthScoreActivityAllTime.filter(({ activityTime }) => isIn(ofMonth, dayOf(activityTime)));
  const [scores, scoreBefore] = [scoresOf(month), scoresOf(before).at(-1)?.overall];
  const score = scores.at(-1)?.overall ?? 0;
  const movements = statistics.get('movements');
  return {
    volume: compare(charted('volume')?.total ?? 0, sum(daysOf('volume', before))),
    // The totals of the charts include both months.
    time: compare(time, (both.totalDuration ?? 2 * time) - time),
    workouts: compare(workouts, (both.totalWorkouts ?? 2 * workouts) - workouts),
    activeDays: compare(trained.size, activeDays(daysOf('workouts', before)).size),
    strengthScore: score > 0 ? compare(score, scoreBefore ?? score) : undefined,
    days: daysOf('volume', month),
    trained,
    trainedElsewhere: activeDays(daysOf('externalWorkouts', month)),
    scores,
    topMovementId: movements?.$ === 'StatisticMovement' ? movements.topMovement : undefined,
  };
}

/**
 * Returns the index of a month in the list, or of the closest one. Old links can contain any month.
 */
export function offeredMonth(offered: readonly string[], year: number, month: number): number {
  const yearMonth = `${year}-${String(month).padStart(2, '0')}`;
  const index = offered.findIndex((lastDay) => lastDay.slice(0, 7) >= yearMonth);
  return index < 0 ? offered.length - 1 : index;
}
