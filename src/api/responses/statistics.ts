import { Coach } from '#models/catalogue/coach.ts';
import { list, map } from '#models/kernel/collections.ts';
import type { JsonObject } from '#models/kernel/json.ts';
import type { Kind } from '#models/kernel/kinds.ts';
import { opaque, text } from '#models/kernel/kinds.ts';
import { change } from '#models/kernel/record.ts';
import { Chart, ChartGroupType } from '#models/progress/charts.ts';
import type { Statistic } from '#models/progress/statistics.ts';
import {
  DailyMetrics,
  StatisticMovement,
  StatisticPrograms,
  StatisticType,
  StatisticVolume,
  StatisticWorkouts,
} from '#models/progress/statistics.ts';
import { Streaks } from '#models/progress/streaks.ts';
import { YearInReviewStat } from '#models/progress/yearInReview.ts';
import { putEntry, putLatest } from '#store/changes/maps.ts';
import { endpoints } from '../endpoints.ts';
import { reviewChartKey, statisticChartKey } from './chartKey.ts';
import { hasFlag, hasQuery, param, queryText, required, toInteger } from './parts.ts';
import { sparseList } from './readers.ts';
import type { AnswerReducer } from './rows.ts';
import { on, putUnder, replace } from './rows.ts';

type Statistics = ReadonlyMap<StatisticType, Statistic>;
type Charted = StatisticVolume | StatisticWorkouts;

const ANSWERED: Partial<Record<StatisticType, Kind<Statistic>>> = {
  movements: StatisticMovement,
  programs: StatisticPrograms,
  volume: StatisticVolume,
  workouts: StatisticWorkouts,
};

/** The types with charts, each with a function that creates an empty statistic. */
const CHARTED = new Map<StatisticType, () => Charted>([
  ['workouts', () => StatisticWorkouts.make({})],
  ['externalWorkouts', () => StatisticWorkouts.make({})],
  ['volume', () => StatisticVolume.make({})],
]);

const chartedOf = (statistics: Statistics | undefined, type: StatisticType): Charted | undefined =>
  CHARTED.has(type) ? (statistics?.get(type) as Charted | undefined) : undefined;

function readStatistics(json: unknown): Statistics {
  const statistics = new Map<StatisticType, Statistic>();
  for (const [name, value] of map(text, opaque()).read(json)) {
    const type = StatisticType.read(name);
    const kind = ANSWERED[type];
    if (kind && value !== null) statistics.set(type, kind.read(value));
  }
  return statistics;
}

/** Adds the stored charts to new statistics, because charts are loaded separately. */
function withCharts(
  received: Statistics,
  chartsOf: (type: StatisticType) => Charted['charts'],
): Statistics {
  const next = new Map(received);
  for (const [type, make] of CHARTED) {
    const charts = chartsOf(type);
    if (!charts) continue;
    // The server counts external workouts only in charts.
    const statistic = type === 'externalWorkouts' ? make() : chartedOf(received, type);
    next.set(type, change(required(statistic, type), { charts }));
  }
  return next;
}

/**
 * Returns the stored chart for the monthly review, which a response with totals must not remove.
 */
const chartOfMonth =
  (month: string, ...known: readonly (Statistics | undefined)[]) =>
  (type: StatisticType): Charted['charts'] => {
    const key = reviewChartKey(month);
    const charts = known.map((all) => chartedOf(all, type)?.charts?.get('day')?.get(key));
    const chart = charts.find((one) => one !== undefined);
    return chart && new Map([['day', new Map([[key, chart]])]]);
  };

const statistics: AnswerReducer = (state, answer) => {
  const { body } = answer.response;
  const received = readStatistics(body);
  if (!hasFlag(answer, 'isMonthlyReview'))
    return {
      statistics: withCharts(received, (type) => chartedOf(state.statistics, type)?.charts),
      ...(!hasQuery(answer) && { complicationsGeneralStats: received }),
    };

  const month = required(queryText(answer, 'endDate'), 'endDate');
  const { topCoaches } = body as JsonObject;
  const before = state.monthlyStatistics?.get(month);
  const charted = withCharts(received, chartOfMonth(month, state.statistics, before));
  return {
    monthlyStatistics: putLatest(state.monthlyStatistics, month, charted),
    ...(topCoaches !== undefined && {
      monthlyTopCoaches: putLatest(
        state.monthlyTopCoaches,
        month,
        sparseList(Coach).read(topCoaches),
      ),
    }),
  };
};

/** Stores a chart of a statistic. */
const statisticDetails: AnswerReducer = (state, answer) => {
  const { request, response } = answer;
  if (!hasQuery(answer)) return {};
  const type = StatisticType.read(param(request, 'statisticType'));
  const group = ChartGroupType.read(queryText(answer, 'groupBy'));
  const chart = Chart.read(response.body);
  if (hasQuery(answer, 'forComplications')) return { complicationsWorkoutStats: chart };

  const lastDay = required(queryText(answer, 'endDate'), 'endDate');
  const key = statisticChartKey(lastDay, group, toInteger(queryText(answer, 'limit')));
  const known = chartedOf(state.statistics, type) ?? CHARTED.get(type)?.();
  if (!known) return {};
  const charts = putEntry(known.charts, group, putEntry(known.charts?.get(group), key, chart));
  const all = putEntry(state.statistics, type, change(known, { charts }));
  return {
    statistics: all,
    ...(hasFlag(answer, 'isMonthlyReview') && {
      monthlyStatistics: putLatest(state.monthlyStatistics, lastDay, all),
    }),
  };
};

export const statisticRows = [
  on(endpoints.statistics, statistics),
  on(endpoints.statisticDetails, statisticDetails),
  on(
    endpoints.streaks,
    putUnder('userStreaks', (streaks) => streaks.userId, Streaks),
  ),
  on(endpoints.dailyMetrics, putUnder('userDailyMetrics', 'userId', list(DailyMetrics))),
  on(endpoints.yearInReview, replace('yearInReviewStats', YearInReviewStat)),
];
