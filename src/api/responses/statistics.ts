/*
 * Stores totals and charts of the member's statistics, which arrive in separate responses but
 * share one entry per type. `statistics` handles the totals and carries the stored charts over,
 * and `statisticDetails` adds a single chart to the stored totals. Because of this, the two
 * responses may arrive in either order. Monthly reviews have their own map, with the end date of
 * the request as the key.
 */
import { Coach } from '#models/catalogue/coach.ts';
import type { Codec } from '#models/kernel/codecs.ts';
import { anyJson, text } from '#models/kernel/codecs.ts';
import { list, map } from '#models/kernel/collections.ts';
import type { JsonObject } from '#models/kernel/json.ts';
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
import { setEntry, setEntryAsLatest } from '#store/changes/maps.ts';
import { endpoints } from '../endpoints.ts';
import { reviewChartKey, statisticChartKey } from './chartKey.ts';
import { hasQuery, hasQueryFlag, pathParam, queryParam, requireValue, toInteger } from './parts.ts';
import { sparseList } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { on, putUnder, replace } from './rows.ts';

type Statistics = ReadonlyMap<StatisticType, Statistic>;
type Charted = StatisticVolume | StatisticWorkouts;

/**
 * Totals are read only for these types. `externalWorkouts` isn't among them, so its entry can come
 * only from charts.
 */
const ANSWERED: Partial<Record<StatisticType, Codec<Statistic>>> = {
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

/**
 * The cast relies on the types in `CHARTED` being stored as workouts or volume statistics, which
 * are the ones with a `charts` field. Other types give undefined.
 */
const chartedOf = (statistics: Statistics | undefined, type: StatisticType): Charted | undefined =>
  CHARTED.has(type) ? (statistics?.get(type) as Charted | undefined) : undefined;

function readStatistics(json: unknown): Statistics {
  const statistics = new Map<StatisticType, Statistic>();
  for (const [name, value] of map(text, anyJson()).read(json)) {
    const type = StatisticType.read(name);
    // Entries without a codec and those with the value null are left out, so a type that is
    // missing from the map has no totals.
    const kind = ANSWERED[type];
    if (kind && value !== null) statistics.set(type, kind.read(value));
  }
  return statistics;
}

/**
 * Adds the stored charts to new statistics, because charts are loaded separately. Types without
 * totals, such as external workouts, have only charts.
 */
function withCharts(
  received: Statistics,
  chartsOf: (type: StatisticType) => Charted['charts'],
): Statistics {
  const next = new Map(received);
  for (const [type, make] of CHARTED) {
    const charts = chartsOf(type);
    // If charts exist for a type without received totals, an empty statistic is made to hold them.
    // Otherwise the charts of external workouts would be lost with every response.
    if (charts) next.set(type, change(chartedOf(received, type) ?? make(), { charts }));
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
    // The known statistics are searched in the order of the arguments, and the first chart found
    // wins. `statistics` passes the general ones before those already stored for the month.
    const charts = known.map((all) => chartedOf(all, type)?.charts?.get('day')?.get(key));
    const chart = charts.find((one) => one !== undefined);
    // Only the chart for this month is returned, wrapped in the group and key under which it was
    // found. Charts of other periods don't get into the monthly statistics.
    return chart && new Map([['day', new Map([[key, chart]])]]);
  };

const statistics: ResponseReducer = (state, exchange) => {
  const { body } = exchange.response;
  const received = readStatistics(body);
  if (!hasQueryFlag(exchange, 'isMonthlyReview'))
    return {
      statistics: withCharts(received, (type) => chartedOf(state.statistics, type)?.charts),
      ...(!hasQuery(exchange) && { complicationsGeneralStats: received }),
    };

  const month = requireValue(queryParam(exchange, 'endDate'), 'endDate');
  const { topCoaches } = body as JsonObject;
  const before = state.monthlyStatistics?.get(month);
  const charted = withCharts(received, chartOfMonth(month, state.statistics, before));
  return {
    monthlyStatistics: setEntryAsLatest(state.monthlyStatistics, month, charted),
    ...(topCoaches !== undefined && {
      monthlyTopCoaches: setEntryAsLatest(
        state.monthlyTopCoaches,
        month,
        sparseList(Coach).read(topCoaches),
      ),
    }),
  };
};

/** Stores a chart of a statistic. */
const statisticDetails: ResponseReducer = (state, exchange) => {
  const { request, response } = exchange;
  if (!hasQuery(exchange)) return {};
  const type = StatisticType.read(pathParam(request, 'statisticType'));
  const group = ChartGroupType.read(queryParam(exchange, 'groupBy'));
  const chart = Chart.read(response.body);
  // This chart has a field of its own and returns early, so such a request needs no end date.
  if (hasQuery(exchange, 'forComplications')) return { complicationsWorkoutStats: chart };

  const lastDay = requireValue(queryParam(exchange, 'endDate'), 'endDate');
  const key = statisticChartKey(lastDay, group, toInteger(queryParam(exchange, 'limit')));
  // A chart may arrive before the totals, in which case it goes into an empty statistic. Types
  // outside `CHARTED` have no place for a chart, so the response changes nothing.
  const known = chartedOf(state.statistics, type) ?? CHARTED.get(type)?.();
  if (!known) return {};
  // Charts are nested by group and then by a key made of the last day, the group and the limit.
  // Requests for different periods thus don't replace each other's charts.
  const charts = setEntry(known.charts, group, setEntry(known.charts?.get(group), key, chart));
  const all = setEntry(state.statistics, type, change(known, { charts }));
  return {
    statistics: all,
    ...(hasQueryFlag(exchange, 'isMonthlyReview') && {
      monthlyStatistics: setEntryAsLatest(state.monthlyStatistics, lastDay, all),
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
