/*
 * Checks how progress data is stored: charts and totals of statistics, movement statistics,
 * strength scores and achievements. Many of these responses don't say what they cover, so the
 * request's parameters, query and headers decide where the data goes and whether it replaces or
 * extends what is stored. The tests therefore pass an exchange along with the body. Several of
 * them apply responses one after another, and the order of these steps is part of what they check.
 */
import { expect, test } from 'vitest';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { list } from '#models/kernel/collections.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { change } from '#models/kernel/record.ts';
import { UserAchievement } from '#models/progress/achievements.ts';
import { Chart } from '#models/progress/charts.ts';
import { MovementTotalStatistic } from '#models/progress/movementStatistics.ts';
import { StatisticVolume, StatisticWorkouts } from '#models/progress/statistics.ts';
import { StrengthScoreActivity } from '#models/progress/strengthScore.ts';
import { newAppState } from '#store/newAppState.ts';
import { endpoints } from '../endpoints.ts';
import { reviewChartKey } from './chartKey.ts';
import { reduceFailure } from './failures.ts';
import { applyResponse } from './testing.ts';

const chart = Chart.make({ totalWorkouts: 3 });
/**
 * The default limit of 61 is the one that appears in the key of a daily chart, "2024-05-31 (61)".
 * Weekly and monthly keys contain just the month or the year of the end date.
 */
const chartOf = (statisticType: string, groupBy: string, limit = 61) => ({
  params: { userId: 'me', statisticType },
  query: { groupBy, endDate: '2024-05-31', limit },
});

test.each([
  ['day', '2024-05-31 (61)'],
  ['week', 'May 2024'],
  ['month', '2024'],
] as const)('a chart by %s is stored under "%s"', (group, key) => {
  // The request says 'volumes', but the entry in the state is named 'volume'.
  const exchange = chartOf('volumes', group);
  const state = applyResponse(
    newAppState(),
    endpoints.statisticDetails,
    Chart.write(chart),
    exchange,
  );
  const charts = new Map([[group, new Map([[key, chart]])]]);
  expect(state.statistics).toEqual(new Map([['volume', StatisticVolume.make({ charts })]]));
});

test('the chart of a month stays when the totals or a shorter chart arrive', () => {
  const month = '2024-05-31';
  const monthly = { query: { endDate: month, isMonthlyReview: true } };
  const sums = { workouts: { total: 9 }, topCoaches: [] };
  // The daily chart has to be loaded before the monthly totals, because the totals response
  // contains no chart and can only pick up one that is already stored.
  const days = applyResponse(
    newAppState(),
    endpoints.statisticDetails,
    Chart.write(chart),
    chartOf('workouts', 'day'),
  );
  const week = Chart.write(Chart.make({ totalWorkouts: 1 }));
  // This chart ends on the same day but covers 7 entries instead of 61. Its total of 1 differs
  // from the 3 of the long chart, so the last expectation shows which of them was kept.
  const both = applyResponse(days, endpoints.statisticDetails, week, chartOf('workouts', 'day', 7));
  const known = applyResponse(both, endpoints.statistics, sums, monthly);
  // Clearing `statistics` removes the daily charts from their first place. When the totals arrive
  // again, the chart can only come from `monthlyStatistics` itself.
  const anew = applyResponse(
    change(known, { statistics: undefined }),
    endpoints.statistics,
    sums,
    monthly,
  );
  expect(anew.monthlyStatistics).toEqual(known.monthlyStatistics);
  const workouts = anew.monthlyStatistics!.get(month)!.get('workouts') as StatisticWorkouts;
  expect(workouts.charts).toEqual(new Map([['day', new Map([[reviewChartKey(month), chart]])]]));
});

test('charts stay when their statistics are reloaded, even if the response has no totals for them', () => {
  // Three kinds of statistics get a chart first. The totals below then cover the three possible
  // cases: 'workouts' has a value, 'volumes' is null, and the external workouts are absent.
  const known = ['workouts', 'external-workouts', 'volumes'].reduce(
    (state, type) =>
      applyResponse(state, endpoints.statisticDetails, Chart.write(chart), chartOf(type, 'day')),
    newAppState(),
  );
  const state = applyResponse(known, endpoints.statistics, {
    workouts: { total: 9 },
    volumes: null,
    topCoaches: [],
  });
  // The type 'external-workouts' is stored as 'externalWorkouts'. Its entry and that of 'volume'
  // keep their charts without a total, while 'workouts' has both.
  const charts = new Map([['day', new Map([['2024-05-31 (61)', chart]])]] as const);
  expect(state.statistics).toEqual(
    new Map<string, StatisticVolume | StatisticWorkouts>([
      ['workouts', StatisticWorkouts.make({ total: 9, charts })],
      ['externalWorkouts', StatisticWorkouts.make({ charts })],
      ['volume', StatisticVolume.make({ charts })],
    ]),
  );
  // The complications get the totals of this response alone: no charts, and no entries for the
  // types without totals.
  const plain = new Map([['workouts', StatisticWorkouts.make({ total: 9 })]]);
  expect(state.complicationsGeneralStats).toEqual(plain);
});

test('only the statistics of the last movement are stored', () => {
  // Loads one page. The body doesn't tell its position, so the offset and the total are sent as
  // response headers. Passing undefined as the state starts with a new one.
  const load = (state = newAppState(), movementId: string, offset: number, ...ids: string[]) =>
    applyResponse(
      state,
      endpoints.movementSummaryWorkStatistics,
      MovementTotalStatistic.write(
        MovementTotalStatistic.make({
          movementId,
          activityMovementStats: ids.map((workoutActivityId) => ({
            workoutActivityId,
            date: '',
            value: 1,
            blockNumber: undefined,
            isCurrentPr: undefined,
          })),
        }),
      ),
      {
        params: { userId: 'me', movementId },
        answered: { 'pg-offset': String(offset), 'pg-total': '3' },
      },
    );
  // Loading 'squat' after 'press' has to drop 'press'. The next page of 'squat' repeats 'b', as
  // pages can overlap, and the stored list must contain it once: a, b, c.
  const squats = load(load(undefined, 'press', 0, 'z'), 'squat', 0, 'a', 'b');
  const { movementWorkStatistics } = load(squats, 'squat', 2, 'b', 'c');
  expect([...(movementWorkStatistics?.keys() ?? [])]).toEqual(['squat']);
  const workouts = movementWorkStatistics?.get('squat')?.activityMovementStats;
  expect(workouts?.map((one) => one.workoutActivityId)).toEqual(['a', 'b', 'c']);
});

test('repeated strength scores of a day are stored once, and the change is in percent', () => {
  const score = (id: string, time: string, overall: number) =>
    StrengthScoreActivity.make({
      id,
      overall,
      upper: 1,
      lower: 1,
      core: 1,
      activityTime: parseDateTime(time)!,
    });
  // The server's order is newest first, while the expected lists run from oldest to newest.
  // 'repeated' has the same day and the same score as 'first', so the unique list leaves it out
  // and keeps the earlier one.
  const scores = list(StrengthScoreActivity).write([
    score('last', '2024-05-03T08:00', 450),
    score('repeated', '2024-05-02T18:00', 400),
    score('first', '2024-05-02T08:00', 400),
    score('unscored', '2024-05-01T08:00', 0),
  ]);
  // The limit is the only difference between the requests, and it selects the fields: 400 fills
  // those for all time, 30 the past month and 180 the past six months.
  const load = (limit: number) =>
    applyResponse(newAppState(), endpoints.strengthScoreHistory, scores, { query: { limit } });
  const ids = (list: readonly StrengthScoreActivity[] = []) => list.map((one) => one.id).join(' ');

  const allTime = load(400);
  expect(ids(allTime.strengthScoreActivityAllTime)).toBe('unscored first repeated last');
  expect(ids(allTime.strengthScoreUniqueActivityAllTime)).toBe('unscored first last');
  // The change runs from 400 to 450, and 50 / 400 is 12.5 percent. The score of 0 can't be the
  // base, because that would divide by zero.
  expect(allTime.strengthScoreActivityAllTimeDifference).toBe(12.5);
  expect(ids(load(30).strengthScoreActivityPastMonth)).toBe('unscored first last');
  expect(ids(load(180).strengthScoreActivityPast6Months)).toBe('unscored first last');
});

test('the achievements of a month depend on the member’s local time', () => {
  const earned = (achievementId: string, localTimestamp: string, createdAt: string) =>
    UserAchievement.write(
      UserAchievement.make({
        achievementId,
        name: '',
        localTimestamp,
        createdAt: parseDateTime(createdAt),
      }),
    );
  // Both were created in June by `createdAt`, at 03:00 and 04:30 UTC on the first. The local
  // timestamps are four hours earlier, which puts 'may' at 23:00 on May 31 and leaves 'june' at
  // 00:30 on June 1.
  const body = [
    earned('may', '2024-05-31T23:00:00Z', '2024-06-01T03:00Z'),
    earned('june', '2024-06-01T00:30:00Z', '2024-06-01T04:30Z'),
  ];
  const query = { isMonthlySummary: true, endDate: '2024-05-31' };
  const state = applyResponse(newAppState(), endpoints.userAchievements, body, { query });
  const ofMay = state.monthlyAchievements?.get('2024-05-31');
  expect(ofMay?.map((one) => one.achievementId)).toEqual(['may']);
});

test('recent achievements stay after a request for the last minutes, and after a connection error', () => {
  const earned = (achievementId: string) =>
    UserAchievement.make({ achievementId, name: '', workoutActivityId: 'run' });
  // The latest workout is at 09:00, between the two times used below. A request since 12:00 can't
  // cover its achievements, but one since 00:00 can.
  const known = newAppState({
    secureStorage: SecureStorage.make({ userInfo: UserInfo.make({ id: 'me' }) }),
    workoutHistories: [
      WorkoutHistory.make({
        id: 'run',
        workoutId: 'run',
        isInProgram: false,
        isGuidedWorkout: false,
        utcTimestamp: parseDateTime('2024-05-31T09:00')!,
        targetArea: 'full',
        totalDuration: 60,
      }),
    ],
    userAchievements: new Map([['me', [earned('run')]]]),
    recentAchievements: [earned('run')],
  });
  const askedAt = (time: string) => ({
    params: { userId: 'me' },
    headers: { 'If-Modified-Since': new Date(`2024-05-31T${time}`).toUTCString() },
  });
  const newsAt = (time: string) => {
    const body = [UserAchievement.write(earned('goals'))];
    const state = applyResponse(known, endpoints.recentAchievements, body, askedAt(time));
    return state.recentAchievements?.map((one) => one.achievementId);
  };
  // After the request since 12:00 the new achievement is added to the stored one. After the one
  // since 00:00 the response is complete and replaces the list.
  expect(newsAt('12:00')).toEqual(['run', 'goals']);
  expect(newsAt('00:00')).toEqual(['goals']);

  // Calls `reduceFailure` directly, so the result is the set of changes and not a whole state.
  // `isLocal` marks a failure that arose on the device, without an answer from the server.
  const failAt = (time: string, isLocal = false) =>
    reduceFailure(known, {
      request: { method: 'get', endpoint: endpoints.recentAchievements, ...askedAt(time) },
      response: { statusCode: 400, body: null, headers: {}, isLocal },
      error: '',
    });
  expect(failAt('12:00')).toEqual({});
  expect(failAt('00:00')).toEqual({ recentAchievements: undefined });
  expect(failAt('00:00', true)).toEqual({}); // the server didn't respond
});
