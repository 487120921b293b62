import { beforeEach, expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { BodyMeasurementUpload } from '#models/account/body.ts';
import { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import {
  WorkoutActivityComplete,
  WorkoutActivityData,
  WorkoutActivitySkeleton,
} from '#models/activity/workoutActivity.ts';
import { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { ApiRequest } from '#models/api/messages.ts';
import { AdjustmentOption, AdjustmentPresets } from '#models/catalogue/adjustments.ts';
import { ProgramEnrollment } from '#models/catalogue/program.ts';
import {
  baselineWorkoutIds,
  firstWorkoutIds,
  freeLiftWorkoutId,
} from '#models/catalogue/specialWorkouts.ts';
import { ContentCard, Tile } from '#models/catalogue/tile.ts';
import type { Codec } from '#models/kernel/codecs.ts';
import { list } from '#models/kernel/collections.ts';
import { minutes, now, plus, seconds } from '#models/kernel/dateTime.ts';
import type { Json } from '#models/kernel/json.ts';
import { StatisticTotals } from '#models/progress/statistics.ts';
import { Streaks } from '#models/progress/streaks.ts';
import { YearInReviewStat } from '#models/progress/yearInReview.ts';
import { Calendar } from '#models/schedule/calendar.ts';
import { DAYS_AND_TIME_LEADERBOARD, LeaderboardMember } from '#models/social/leaderboard.ts';
import { createMockServer } from '../../mock-server/mockServer.ts';
import { requestAs } from './mockServerClient.ts';

type More = Omit<ApiRequest, 'endpoint' | 'method'>;
type Query = NonNullable<More['query']>;

const server = createMockServer();
let ask: Awaited<ReturnType<typeof requestAs>>;

beforeEach(async () => {
  server.reset();
  ask = await requestAs(server, 'active-member');
});

async function read<T>(kind: Codec<T>, endpoint: Endpoint, more?: More): Promise<T> {
  const { body } = await ask({ method: 'get', endpoint, ...more });
  return kind.read(body);
}

const historyOf = (memberId: string) => server.db.members.get(memberId)!.history;
const summaryOf = (id: string) =>
  read(WorkoutHistory, endpoints.workoutSummary, { params: { id } });

/** Returns the kinds that no item belongs to. */
const missingAmong = <T>(all: readonly T[], kinds: Readonly<Record<string, (one: T) => unknown>>) =>
  Object.keys(kinds).filter((kind) => !all.some((one) => kinds[kind]!(one)));

test('the sample member has workouts of every kind', () => {
  const missing = missingAmong(historyOf('active-member'), {
    first: ({ workoutId }) => firstWorkoutIds.includes(workoutId),
    baseline: ({ workoutId }) => baselineWorkoutIds.includes(workoutId),
    inProgram: ({ programEnrollmentId }) => programEnrollmentId,
    custom: ({ workoutType }) => workoutType === 'custom',
    dailyLift: ({ workoutType }) => workoutType === 'dailyLift',
    freeLift: ({ workoutId }) => workoutId === freeLiftWorkoutId,
    live: ({ liveType }) => liveType === 'live',
    encore: ({ liveType }) => liveType === 'encore',
    givenUp: ({ completed }) => completed === false,
  });
  expect(missing).toEqual([]);
});

const setsOf = ({ movementSets = [] }: WorkoutHistory) =>
  movementSets.flatMap(({ movementId, sets = [] }) => sets.map((set) => ({ movementId, ...set })));
const allSummaries = () => Promise.all(historyOf('active-member').map(({ id }) => summaryOf(id)));

test('workout summaries have sets of every kind, and refer to the recorded sets', async () => {
  const summaries = await allSummaries();
  const missing = missingAmong(summaries.flatMap(setsOf), {
    eccentric: (set) => set.eccWeight,
    chains: (set) => set.chainsWeight,
    flex: (set) => set.flexWeight,
    burnout: (set) => set.burnout,
    spotted: (set) => set.spottedWeight,
    dropSet: (set) => set.dropSet,
    warmUp: (set) => set.warmUp,
    level: (set) => set.resistanceLevel,
    suggestion: (set) => set.suggestedWeightChange,
    record: (set) => set.prs?.length,
    twoSided: (set) => set.associatedSetActivityIds?.length === 2,
  });
  expect(missing).toEqual([]);

  const filmed = summaries.find((one) => setsOf(one).some((set) => set.triggeredFeedback?.length))!;
  const params = { id: filmed.id };
  const data = await read(WorkoutActivityData, endpoints.workoutActivity, { params });
  const named = setsOf(filmed).flatMap(
    ({ associatedSetActivityIds = [] }) => associatedSetActivityIds,
  );
  expect(data.workoutSetActivity.map(({ id }) => id)).toEqual(named);
});

test('a personal record exceeds all earlier sets of the movement', async () => {
  const summaries = await allSummaries();
  const lifted = summaries.flatMap((summary) =>
    setsOf(summary).map((set) => ({ ...set, since: summary.utcTimestamp })),
  );
  const records = lifted.filter(({ prs }) => prs?.includes('strength'));
  const untrue = records.filter((record) =>
    lifted.some(
      ({ movementId, since, oneRepMax = 0 }) =>
        movementId === record.movementId && since < record.since && oneRepMax >= record.oneRepMax!,
    ),
  );
  expect(records.length).toBeGreaterThan(0);
  expect(untrue).toEqual([]);
});

test.each(['active-member', 'veteran-member', 'beginner-member'])(
  'the workouts of %s add up to the same totals everywhere',
  async (memberId) => {
    ask = await requestAs(server, memberId);
    const totals = await read(StatisticTotals, endpoints.statisticTotals);
    const review = await read(YearInReviewStat, endpoints.yearInReview);
    const history = historyOf(memberId);
    const volume = history.reduce((sum, { totalVolume = 0 }) => sum + totalVolume, 0);
    const ofSets = history
      .flatMap(setsOf)
      .reduce((sum, { totalVolume = 0 }) => sum + totalVolume, 0);
    const inMonths = review.totalWorkoutsInMonth!.reduce((sum, { total = 0 }) => sum + total, 0);
    expect(totals).toMatchObject({ totalWorkouts: history.length, totalVolume: volume });
    expect(ofSets).toBe(volume);
    expect(inMonths).toBe(review.totalWorkouts);
  },
);

test('a workout that is uploaded weeks later does not change the streak or the leaderboard', async () => {
  const recent = async () => {
    const { currentStreak } = await read(Streaks, endpoints.streaks);
    const params = { id: DAYS_AND_TIME_LEADERBOARD };
    const { totalDays } = await read(LeaderboardMember, endpoints.leaderboardMember, { params });
    return { currentStreak, totalDays };
  };
  const before = await recent();
  const { totalWorkouts } = await read(StatisticTotals, endpoints.statisticTotals);

  const beginTime = plus(now(), minutes(-60 * 24 * 40));
  const workoutActivityId = 'sent-late';
  const { catalogue } = server.db;
  // The member has done only one side of this movement.
  const planned = catalogue
    .workout('push-day')!
    .sets!.find(({ movementId }) => catalogue.movement(movementId!)!.isTwoSided)!;
  const skeleton = WorkoutActivitySkeleton.make({
    workoutActivityId,
    userId: 'active-member',
    workoutId: 'push-day',
    workoutType: 'Linear',
    beginTime,
    contentCard: ContentCard.make({ isGuidedWorkout: true, isActiveRecovery: false }),
  });
  const set = WorkoutSetActivity.make({
    ...(planned as object as WorkoutSetActivity),
    id: 'set-sent-late',
    workoutActivityId,
    sideNumber: 1,
    beginTime,
    endTime: plus(beginTime, seconds(47)),
    duration: 47,
  });
  const complete = WorkoutActivityComplete.make({
    workoutActivityId,
    endTime: plus(beginTime, minutes(5)),
    totalDuration: 300,
    activeDuration: 47,
    restDuration: 253,
    totalMovements: 1,
    totalSets: 1,
  });
  const params = { workoutActivityId };
  const send = (method: 'post' | 'put', endpoint: Endpoint, body: Json) =>
    ask({ method, endpoint, params, body });
  await send('post', endpoints.workoutActivitySkeleton, WorkoutActivitySkeleton.write(skeleton));
  await send('post', endpoints.workoutSetActivity, WorkoutSetActivity.write(set));
  await send('put', endpoints.workoutActivityComplete, WorkoutActivityComplete.write(complete));

  expect(await recent()).toEqual(before);
  const after = await read(StatisticTotals, endpoints.statisticTotals);
  expect(after.totalWorkouts).toBe(totalWorkouts! + 1);
  const summary = await summaryOf(workoutActivityId);
  expect(setsOf(summary)).toMatchObject([{ duration: 47, associatedSetActivityIds: [set.id] }]);
  expect(summary.completed).toBe(false);
  // The workout was recorded without a heart-rate monitor.
  expect(await ask({ method: 'get', endpoint: endpoints.heartRates, params })).toMatchObject({
    statusCode: 404,
  });
});

test('an adjusted program has its new level and duration in all responses', async () => {
  const body = ['level-advanced', 'duration-45'];
  await ask({ method: 'put', endpoint: endpoints.adjustmentSettings, body });
  const params = { programId: 'three-strong-weeks' };
  const options = await read(list(AdjustmentOption), endpoints.programAdjustmentOptions, {
    params,
  });
  const presets = await read(AdjustmentPresets, endpoints.programAdjustmentPresets, { params });
  const { level } = await read(ProgramEnrollment, endpoints.programEnrollmentCurrent);
  const { dailySchedules } = await read(Calendar, endpoints.todayTile);
  const coming = dailySchedules
    .flatMap(({ tiles }) => tiles)
    .filter(({ type }) => type === 'programWorkout');
  expect(options.map(({ defaultItemId }) => defaultItemId)).toEqual(body);
  expect(presets.suggestedPresetId).toBe('preset-duration-45');
  expect(level).toBe('ADVANCED');
  expect(coming.length).toBeGreaterThan(0);
  for (const tile of coming) expect(tile).toMatchObject({ level: 'advanced', duration: 2_700 });
});

test.each<[query: Query, isRight: (tiles: readonly Tile[]) => boolean]>([
  [{ Favorited: true }, (tiles) => idsOf(tiles) === 'golf-strong'],
  [{ Completed: true }, (tiles) => idsOf(tiles) === 'first-bell'],
  [
    { ids: ['program-level-beginner'], excludeIds: ['program-coach-ravi'] },
    (tiles) => idsOf(tiles).includes('first-bell') && !idsOf(tiles).includes('strong-past-sixty'),
  ],
  [{ SortBy: 'Newest' }, (tiles) => isFalling(tiles.map(({ publishedAt }) => publishedAt!))],
])('programs are filtered and sorted by the query %j', async (query, isRight) => {
  const member = server.db.members.get('active-member')!;
  const [enrollment] = member.enrollments;
  member.enrollments = [{ ...enrollment!, programId: 'first-bell', status: 'completed' }];
  const tiles = await read(list(Tile), endpoints.programFilter, { query });
  expect(tiles.length).toBeGreaterThan(0);
  expect(isRight(tiles)).toBe(true);
});
const idsOf = (tiles: readonly Tile[]) => tiles.map(({ programId }) => programId).join();
const isFalling = (numbers: readonly number[]): boolean =>
  numbers.every((one, index) => index === 0 || one <= numbers[index - 1]!);

test('a workout filter rejects an unknown item or sort order, and ignores other parameters', async () => {
  const statusOf = async (query: Query) => {
    const response = await ask({ method: 'get', endpoint: endpoints.workoutFilter, query });
    return response.statusCode;
  };
  expect(await statusOf({ SortBy: 'Loudest' })).toBe(400);
  expect(await statusOf({ ids: ['no-such-item'] })).toBe(400);
  expect(await statusOf({ forCustomScreen: true })).toBe(200);
});

test.each<[what: keyof typeof endpoints, of: string, status: number]>([
  ['userProfile', 'ada', 200],
  ['userProfile', 'delphine', 403],
  ['publicPermissions', 'delphine', 200],
  ['streaks', 'delphine', 403],
  ['userSettings', 'ada', 403],
  ['orders', 'ada', 403],
])('a request for %s of the member %s returns status %i', async (what, userId, status) => {
  const endpoint = endpoints[what];
  expect(await ask({ method: 'get', endpoint, params: { userId } })).toMatchObject({
    statusCode: status,
  });
});

test('long lists have several pages, and the sample member is in the middle of the leaderboard', async () => {
  const params = { id: DAYS_AND_TIME_LEADERBOARD };
  const { headers } = await ask({ method: 'get', endpoint: endpoints.leaderboardMembers, params });
  const { rank } = await read(LeaderboardMember, endpoints.leaderboardMember, { params });
  expect(rank).toBeGreaterThan(50);
  expect(Number(headers['pg-total']) - rank).toBeGreaterThan(50);
  const followers = await ask({
    method: 'get',
    endpoint: endpoints.followsUser,
    params: { userId: 'june' },
  });
  expect(followers.headers['pg-after']).toBeDefined();
});

test('a body scan is not measured immediately', async () => {
  const photo = new File(['…'], 'photo.png', { type: 'image/png' });
  const endpoint = endpoints.bodyMeasurementImageUploads;
  const sent = await ask({ method: 'post', endpoint, files: { front: photo, right: photo } });
  const { id: uploadId } = BodyMeasurementUpload.read(sent.body);
  const look = async () => {
    const uploads = await read(list(BodyMeasurementUpload), endpoint);
    const params = { uploadId };
    const response = await ask({ method: 'get', endpoint: endpoints.bodyMeasurement, params });
    return [uploads.find(({ id }) => id === uploadId)!.complete, response.statusCode];
  };
  expect([await look(), await look(), await look()]).toEqual([
    [false, 404],
    [true, 404],
    [true, 200],
  ]);
});
