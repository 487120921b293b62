import { beforeEach, expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { cursorPages, offsetPages } from '#api/request/pagination.ts';
import { reduceResponse } from '#api/responses/table.ts';
import { homeRequests } from '#features/home/homeData.ts';
import {
  WorkoutActivityComplete,
  WorkoutActivitySkeleton,
} from '#models/activity/workoutActivity.ts';
import { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { LoadPage } from '#models/api/LoadPage.ts';
import type { ApiRequest } from '#models/api/messages.ts';
import { firstWorkoutIds } from '#models/catalogue/specialWorkouts.ts';
import { ContentCard } from '#models/catalogue/tile.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { dateTime } from '#models/kernel/codecs.ts';
import { list } from '#models/kernel/collections.ts';
import { now } from '#models/kernel/dateTime.ts';
import type { JsonObject } from '#models/kernel/json.ts';
import { textAt } from '#models/kernel/json.ts';
import { change } from '#models/kernel/record.ts';
import { DailyMetrics, StatisticTotals } from '#models/progress/statistics.ts';
import { Calendar } from '#models/schedule/calendar.ts';
import { DAYS_AND_TIME_LEADERBOARD, LeaderboardMember } from '#models/social/leaderboard.ts';
import { newAppState } from '#store/newAppState.ts';
import { createEmptyDatabase } from '../../mock-server/data/database.ts';
import { momentAt, wallClock } from '../../mock-server/data/days.ts';
import { pathOf } from '../../mock-server/handlers/handler.ts';
import { TIME_LEADERBOARD } from '../../mock-server/handlers/leaderboards.ts';
import { createMockServer } from '../../mock-server/mockServer.ts';
import { issueToken } from '../../mock-server/tokens.ts';
import { requestAs } from './mockServerClient.ts';

type More = Omit<ApiRequest, 'endpoint' | 'method'>;

const server = createMockServer();
let ask: Awaited<ReturnType<typeof requestAs>>;
const get = (endpoint: Endpoint, more?: More) => ask({ method: 'get', endpoint, ...more });
const post = (endpoint: Endpoint, more?: More) => ask({ method: 'post', endpoint, ...more });

beforeEach(async () => {
  server.reset();
  ask = await requestAs(server, 'active-member');
});

async function totals(): Promise<StatisticTotals> {
  const { body } = await get(endpoints.statisticTotals);
  return StatisticTotals.read(body);
}

async function tilesOfToday() {
  const { body } = await get(endpoints.todayTile);
  const { dailySchedules } = Calendar.read(body);
  return dailySchedules.find(({ dateString }) => dateString === dayOf(now()))!.tiles;
}

test.each([
  { member: 'active-member', world: 'sample' },
  { member: 'new-member', world: 'sample' },
  { member: 'veteran-member', world: 'sample' },
  { member: 'guest-member', world: 'sample' },
  { member: 'clinic-member', world: 'sample' },
  { member: 'unverified-member', world: 'sample' },
  { member: 'new-member', world: 'empty' },
])('all requests of the home tab succeed for $member ($world data)', async ({ member, world }) => {
  const testServer = world === 'empty' ? createMockServer(createEmptyDatabase) : server;
  const askAsMember = await requestAs(testServer, member);
  const state = newAppState();
  const failed: string[] = [];
  for (const { params, ...wanted } of homeRequests(state, now())) {
    const request = { ...wanted, method: 'get', params: { userId: member, ...params } } as const;
    const response = await askAsMember(request);
    if (response.statusCode >= 500) failed.push(request.endpoint.path);
    if (response.statusCode < 300) reduceResponse(state, { request, response });
  }
  expect(failed).toEqual([]);
});

test.each([
  { kind: 'offset', pagesOf: offsetPages },
  { kind: 'cursor', pagesOf: cursorPages },
])(
  'the pages of the workout history add up to the totals ($kind pagination)',
  async ({ pagesOf }) => {
    const history: WorkoutHistory[] = [];
    const fetchPage = async (headers: Readonly<Record<string, string>>) => {
      const response = await get(endpoints.workoutSummaries, { headers });
      history.push(...list(WorkoutHistory).read(response.body));
      return response;
    };
    let load: LoadPage | undefined = pagesOf(fetchPage, { limit: 20 });
    while (load) load = await load();

    const own = history.filter(({ activityType }) => activityType === 'internal');
    const volume = own.reduce((sum, { totalVolume }) => sum + totalVolume!, 0);
    expect(new Set(history).size).toBeGreaterThan(20);
    expect(await totals()).toMatchObject({ totalWorkouts: own.length, totalVolume: volume });
  },
);

test('a recorded workout appears in the history and the totals, and replaces its plan', async () => {
  const workoutActivityId = 'recorded';
  const skeleton = WorkoutActivitySkeleton.make({
    workoutActivityId,
    userId: 'active-member',
    workoutId: 'push-day',
    workoutType: 'Linear',
    beginTime: now(),
    contentCard: ContentCard.make({ isGuidedWorkout: true, isActiveRecovery: false }),
  });
  const complete = WorkoutActivityComplete.make({
    workoutActivityId,
    endTime: now(),
    totalDuration: 1_234,
    activeDuration: 900,
    restDuration: 334,
    totalMovements: 4,
    totalSets: 12,
  });
  const plannedDate = dateTime.write(now());
  await post(endpoints.workoutSignups, { body: { workoutId: 'push-day', plannedDate } });
  const { totalWorkouts } = await totals();

  await post(endpoints.workoutActivitySkeleton, { body: WorkoutActivitySkeleton.write(skeleton) });
  await ask({
    method: 'put',
    endpoint: endpoints.workoutActivityComplete,
    params: { workoutActivityId },
    body: WorkoutActivityComplete.write(complete),
  });

  const pushDays = (await tilesOfToday()).filter(({ workoutId }) => workoutId === 'push-day');
  expect(pushDays).toMatchObject([{ type: 'workoutSummary', duration: 1_234 }]);
  expect((await totals()).totalWorkouts).toBe(totalWorkouts! + 1);
});

test('a program starts on the day when a member joins it', async () => {
  await post(endpoints.programSubscriptions, { body: { programId: 'golf-strong' } });
  const [tile] = await tilesOfToday();
  expect(tile).toMatchObject({
    type: 'programWorkout',
    programWorkoutsData: { programId: 'golf-strong', workoutNumber: 1 },
  });
});

test('a completed workout still belongs to its program', async () => {
  const member = server.db.members.get('active-member')!;
  const done = member.history.find(({ programEnrollmentId }) => programEnrollmentId)!;
  member.history = [change(done, { utcTimestamp: now() })];
  expect(await tilesOfToday()).toContainEqual(
    expect.objectContaining({
      type: 'programWorkoutSummary',
      programWorkoutsData: expect.objectContaining({
        programEnrollmentId: done.programEnrollmentId,
        programEnrollmentStatus: 'started',
      }),
    }),
  );
});

test('the first workouts of a new member are offered until they are done, for at most two weeks', async () => {
  ask = await requestAs(server, 'beginner-member');
  const member = server.db.members.get('beginner-member')!;
  const isFirst = ({ workoutId }: { readonly workoutId?: string | undefined }) =>
    firstWorkoutIds.includes(workoutId ?? '');
  const firsts = async () => (await tilesOfToday()).filter(isFirst).length;
  expect(await firsts()).toBe(0);
  const [one] = member.history.filter(isFirst);
  member.history = member.history.filter((history) => history === one || !isFirst(history));
  expect(await firsts()).toBe(1);
  member.userInfo = change(member.userInfo, { createdAt: momentAt(-15) });
  expect(await firsts()).toBe(0);
});

test('members with the same score share a rank, and the following ranks are skipped', async () => {
  ask = await requestAs(server, 'veteran-member'); // this member has not blocked any others
  const { body } = await get(endpoints.leaderboardMembers, {
    params: { id: DAYS_AND_TIME_LEADERBOARD },
    query: { start: 1, end: 500 },
  });
  const ranked = list(LeaderboardMember).read(body);
  const betterThan = (score: number) => ranked.filter((other) => other.score > score).length;
  expect(ranked.map(({ rank }) => rank)).toEqual(ranked.map(({ score }) => betterThan(score) + 1));
  expect(new Set(ranked.map(({ rank }) => rank)).size).toBeLessThan(ranked.length);
});

test('the profile, the leaderboard and the home tab show the same numbers', async () => {
  const member = server.db.members.get('active-member')!;
  const utcTimestamp = momentAt(-30, 12);
  const localTimestamp = wallClock(utcTimestamp);
  member.history = [change(member.history[0]!, { utcTimestamp, localTimestamp })];
  const id = DAYS_AND_TIME_LEADERBOARD;
  const { body: rank } = await get(endpoints.leaderboardMember, { params: { id } });
  const { body: metrics } = await get(endpoints.dailyMetrics, { query: { days: 30 } });
  const active = list(DailyMetrics)
    .read(metrics)
    .filter(({ totalWorkouts }) => totalWorkouts > 0);
  expect(LeaderboardMember.read(rank).totalDays).toBe(active.length);

  const { body } = await get(endpoints.statistics);
  const inAll = (name: string) => Number(((body as JsonObject)[name] as JsonObject)['total']);
  expect(await totals()).toMatchObject({
    totalWorkouts: inAll('workouts'),
    totalMovements: inAll('movements'),
    totalPrograms: inAll('programs'),
  });
});

test('blocked members cannot see each other, regardless of who blocked whom', async () => {
  const askAsUmar = await requestAs(server, 'umar');
  const follow = (followingId: string) => ({
    endpoint: endpoints.followings,
    body: { followingId },
  });
  expect((await post(endpoints.followings, follow('umar'))).statusCode).toBe(403);
  const asUmar = await askAsUmar({ method: 'post', ...follow('active-member') });
  expect(asUmar.statusCode).toBe(403);
  const params = { userId: 'active-member' };
  const shown = await askAsUmar({
    method: 'get',
    endpoint: endpoints.publicPermissions,
    params,
  });
  expect(shown.body).toEqual([]);
  const { body } = await get(endpoints.leaderboardMembers, {
    params: { id: TIME_LEADERBOARD },
    query: { start: 1, end: 500 },
  });
  const names = list(LeaderboardMember).read(body);
  expect(names.map(({ userId }) => userId)).not.toContain('umar');
});

test('the coach accepts a message only with the tag of the latest response', async () => {
  const chat = await post(endpoints.chatbotSessions);
  const params = { sessionId: textAt(chat.body, 'id')! };
  const sendMessage = (text: string, tag?: string) =>
    post(endpoints.chatbotMessages, {
      params,
      headers: tag === undefined ? {} : { 'If-Match': tag },
      body: { freeformText: { text } },
    });
  const tag = chat.headers['etag']!;
  expect((await sendMessage('Hello')).statusCode).toBe(428);
  expect((await sendMessage('darn', tag)).statusCode).toBe(422);
  const first = await sendMessage('Build a workout', tag);
  expect(first.statusCode).toBe(200);
  expect((await sendMessage('Hello', tag)).statusCode).toBe(412);
  expect((await sendMessage('Hello', first.headers['etag'])).statusCode).toBe(200);
});

test('a member cannot change the data of another member', async () => {
  const changed = { params: { userId: 'ada' }, body: { firstName: 'Eve' } };
  const response = await ask({ method: 'patch', endpoint: endpoints.user, ...changed });
  expect(response.statusCode).toBe(403);
  expect(server.db.members.get('ada')!.userInfo.firstName).toBe('Ada');
});

test('a body that is not JSON is rejected', async () => {
  const token = issueToken({ sub: 'ada', use: 'session', exp: Date.now() / 1_000 + 60 });
  const response = await server.fetch(
    new Request(`http://localhost/cloud${pathOf(endpoints.interactionLogs)}`, {
      method: 'POST',
      headers: { Authorization: `Bearer ${token}` },
      body: 'no JSON',
    }),
  );
  expect(response.status).toBe(400);
});

test('a request without a handler fails with the name of its endpoint', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const response = await ask({ method: 'delete', endpoint: endpoints.streaks });
  expect(response).toMatchObject({ statusCode: 501 });
  expect(textAt(response.body, 'message')).toContain('DELETE endpoints.streaks');
});

test('a developer can make an endpoint fail, and end the failure', async () => {
  const trouble = (path: string) =>
    server.fetch(new Request(`http://localhost/cloud/trouble/${path}`, { method: 'POST' }));
  const status = async () => (await get(endpoints.streaks)).statusCode;
  await trouble('fail/streaks/503');
  expect([await status(), await status()]).toEqual([503, 503]);
  await trouble('end');
  expect(await status()).toBe(200);
});
