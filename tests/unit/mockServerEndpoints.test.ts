import { isDeepStrictEqual } from 'node:util';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { reduceFailure } from '#api/responses/failures.ts';
import type { Reader } from '#api/responses/readers.ts';
import { reduceResponse } from '#api/responses/table.ts';
import { MinimumVersion } from '#models/account/app.ts';
import { Order } from '#models/account/membership.ts';
import { AccountDeletionRequest } from '#models/account/userInfo.ts';
import { HeartRateValue } from '#models/activity/heartRate.ts';
import { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import { Survey, SurveyWrapper } from '#models/activity/survey.ts';
import {
  WorkoutActivity,
  WorkoutActivityCalories,
  WorkoutActivityComplete,
  WorkoutActivityHeartRateData,
  WorkoutActivitySkeleton,
} from '#models/activity/workoutActivity.ts';
import { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { ApiRequest, ApiSuccess, Method } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { WorkoutGeneratorParams } from '#models/builder/generator.ts';
import { InfoVid, WEXAL_101_GROUP } from '#models/catalogue/infoVid.ts';
import { Movement } from '#models/catalogue/movement.ts';
import { ProgramSubscription, ProgramWorkout } from '#models/catalogue/program.ts';
import { ContentCard, TileGroup } from '#models/catalogue/tile.ts';
import { Workout } from '#models/catalogue/workout.ts';
import type { Codec } from '#models/kernel/codecs.ts';
import { integer, text } from '#models/kernel/codecs.ts';
import { list } from '#models/kernel/collections.ts';
import { now } from '#models/kernel/dateTime.ts';
import type { JsonObject } from '#models/kernel/json.ts';
import { textAt } from '#models/kernel/json.ts';
import { TimelineFull } from '#models/player/timeline.ts';
import { ChallengeEnrollment, NEW_MEMBER_CHALLENGE } from '#models/schedule/challenge.ts';
import { FacebookFriendsResponse, FacebookPermissionsResponse } from '#models/social/facebook.ts';
import { DAYS_AND_TIME_LEADERBOARD } from '#models/social/leaderboard.ts';
import { SharingRecord } from '#models/social/sharing.ts';
import { EventPayload } from '#models/telemetry/events.ts';
import { newAppState } from '#store/newAppState.ts';
import { eventPayload } from '#telemetry/events/payload.ts';
import { feedbackOn } from '../../mock-server/handlers/feedback.ts';
import { pathOf } from '../../mock-server/handlers/handler.ts';
import { setActivitiesOf } from '../../mock-server/handlers/setActivities.ts';
import { handlers } from '../../mock-server/handlers/table.ts';
import { createMockServer } from '../../mock-server/mockServer.ts';
import { requestAs } from './mockServerClient.ts';

type Name = keyof typeof endpoints;
type Given = Omit<Partial<ApiRequest>, 'endpoint' | 'method'>;

const server = createMockServer();
const { catalogue, members } = server.db;
const me = members.get('active-member')!;
const activity = me.history[0]!;
/** A filmed set with a mistake. No request in this file changes its workout. */
const set = setActivitiesOf({ history: me.history[1]!, member: me }).find(
  (one) => feedbackOn(one, server.db).length > 0,
);
const pushDay = Workout.write(catalogue.workout('push-day')!);
const uploadId = `${set!.id}-side`;

/** Values of the path parameters, by name. */
const usual = {
  userId: 'active-member',
  workoutId: 'push-day',
  programId: 'three-strong-weeks',
  coachId: 'mara',
  movementId: set!.movementId,
  workoutActivityId: activity.id,
  workoutHistoryId: activity.id,
  activityId: activity.id,
  setActivityId: set!.id,
  workoutSetActivityId: set!.id,
  uploadId,
  programWorkoutId: catalogue.programWorkouts[0]!.id,
  subscriptionId: 'enrollment-three-strong-weeks',
  liveSessionId: 'live-push-day',
  statisticType: 'volume',
  deviceId: 'phone',
  groupId: 'new-workouts',
  surveyId: 'survey-1',
  favoriteId: 'push-day',
  followingId: 'ada',
  blockedUserId: 'gus',
  workoutSignupId: 'plan-push-day',
  infoVidId: 'welcome-to-wexal',
  blogId: '610244296986',
  subscriberId: 'subscriber-active-member',
  userWorkoutId: 'garage-special',
  sharingRecordId: 'adas-favorite',
  peerId: 'trainer',
};

/** Values of the path parameter `{id}`, by endpoint. */
const ids: Partial<Record<Name, string>> = {
  workoutSummary: activity.id,
  workoutActivity: activity.id,
  workoutSummaryMuscleUtilization: activity.id,
  externalWorkoutSummary: 'running-2',
  externalActivity: 'running-2',
  userWorkout: 'legs',
  cadence: 'enrollment-three-strong-weeks',
  programsWithMovement: set!.movementId,
  workoutsWithMovement: set!.movementId,
  leaderboardMembers: DAYS_AND_TIME_LEADERBOARD,
  leaderboardMember: DAYS_AND_TIME_LEADERBOARD,
  liveParticipantsCommunityStats: 'live-push-day',
  facebookPicture: [...members.values()].find(({ social }) => social.facebookId)!.social
    .facebookId!,
};

const recorded = WorkoutActivitySkeleton.make({
  workoutActivityId: activity.id,
  userId: 'active-member',
  workoutId: 'push-day',
  workoutType: 'Linear',
  beginTime: now(),
  contentCard: ContentCard.make({ isGuidedWorkout: true, isActiveRecovery: false }),
});
const finished = WorkoutActivityComplete.make({
  workoutActivityId: activity.id,
  endTime: now(),
  totalDuration: 1_200,
  activeDuration: 900,
  restDuration: 300,
  totalMovements: 4,
  totalSets: 12,
});
const heartRate = HeartRateValue.make({ timestamp: now(), heartRate: 120 });
const extremes = { avgHeartRate: 120, minHeartRate: 120, maxHeartRate: 120 };
const event = EventPayload.write(
  eventPayload(
    { event: 'accountCreated', properties: {}, at: now() },
    { userId: 'active-member', sessionId: 'session' },
  ),
);
const photo = new File(['…'], 'photo.png', { type: 'image/png' });
const ofFacebook = { query: { access_token: 'any' } };
const ofFriendbuy = { headers: { Authorization: 'Bearer token-of-another-service' } };

/** Other data that the endpoints require. */
const given: Partial<Record<Name, Given>> = {
  token: { body: { username: 'ada@wexal.test', password: 'wexal-sample' } },
  signUp: { body: { email: 'somebody@wexal.test', password: 'wexal-sample' } },
  facebookProfile: ofFacebook,
  facebookFriends: ofFacebook,
  facebookPermissions: ofFacebook,
  friendbuyReferral: { ...ofFriendbuy, body: { email: 'active-member@wexal.test' } },
  friendbuyRewards: ofFriendbuy,
  workoutSummariesByDate: { query: { date: activity.localTimestamp!.slice(0, 10) } },
  heartRates: { body: { ...extremes, heartRateSource: 'watch' } },
  user: { body: { firstName: 'Alexandra' } },
  statisticDetails: { query: { groupBy: 'month', endDate: '2026-01-31' } },
  userGoals: { body: [] },
  programWorkouts: { query: { programId: 'three-strong-weeks' } },
  programDetailsCommunityStats: { query: { programId: 'three-strong-weeks' } },
  workoutDetailsCommunityStats: { query: { workoutId: 'push-day' } },
  programSubscriptions: { body: { programId: 'golf-strong' } },
  cadence: {
    body: {
      weeklyCadence: [
        { sun: false, mon: true, tue: false, wed: true, thu: false, fri: false, sat: false },
      ],
    },
  },
  wexalStravaAuth: { body: { code: 'agreed' } },
  social: { body: { userId: 'active-member' } },
  personalDevices: { body: { deviceId: 'phone' } },
  userWorkouts: { body: pushDay },
  userWorkout: { body: pushDay },
  durationEstimate: { body: [] },
  favorites: { body: { type: 'WORKOUT', contentId: 'push-day' } },
  userTermsOfService: { body: { codes: ['terms-of-service'] } },
  timeline: { body: pushDay },
  workoutSupercutTimeline: { body: pushDay },
  demoTimeline: { query: { MovementId: set!.movementId } },
  exploreSearch: { query: { searchText: 'push' } },
  movementReplacements: { query: { replace: set!.movementId } },
  signalerSend: { body: { type: 'connect', senderId: 'phone', targetId: 'trainer' } },
  appleMusicUserToken: { body: { userToken: 'music' } },
  workoutActivitySkeleton: { body: WorkoutActivitySkeleton.write(recorded) },
  workoutActivityComplete: { body: WorkoutActivityComplete.write(finished) },
  workoutSetActivity: {
    body: WorkoutSetActivity.write({ ...set!, workoutActivityId: activity.id }),
  },
  workoutActivityCalories: { body: { algorithm: 'Wexal', caloriesBurned: 120 } },
  workoutActivityHeartRateMeasurments: { body: list(HeartRateValue).write([heartRate]) },
  reactions: { body: { reactionType: 'Fire' } },
  reportIssue: { body: { reporterUserId: null } },
  followings: { body: { followingId: 'kofi' } },
  blockUser: { body: { blockedUserId: 'gus' } },
  workoutReschedule: { body: { plannedDate: '2030-01-01T00:00:00Z' } },
  workoutSignups: {
    body: { workoutId: 'leg-day-no-excuses', plannedDate: '2030-01-01T12:00:00Z' },
  },
  infoVidTiles: { query: { ids: WEXAL_101_GROUP, forWexal101: true } },
  adjustmentSettings: { body: [] },
  emailPayments: { query: { email: 'active-member@wexal.test' } },
  claimOrder: { body: { orderId: '7' } },
  joinChallenge: { body: { challengeId: NEW_MEMBER_CHALLENGE } },
  challengeEnrollments: { body: { challengeId: NEW_MEMBER_CHALLENGE } },
  externalActivities: {
    body: [{ totalDuration: 60, workoutType: 'Running', beginTime: '2026-01-01T12:00:00Z' }],
  },
  bodyMeasurementImageUploads: { files: { front: photo, right: photo } },
  bodyMeasurement: { params: { uploadId: 'scan-5' } },
  shopifyGraphQL: {
    body: {
      query: '{ articles(first: 2) { edges { node { id } } } }',
      requestType: 'articleSpotlight',
    },
  },
  chatbotMessages: { body: { freeformText: { text: 'Build a workout' } } },
  interactionLogs: { body: event },
  systemLogs: { body: event },
};

/** The state of the app when it receives the responses. */
const state = newAppState({
  exploreSearchText: 'push',
  workoutActivities: new Map([
    [
      activity.id,
      WorkoutActivity.make({
        skeleton: recorded,
        workoutSetActivities: [set!],
        complete: finished,
        calories: WorkoutActivityCalories.make({ caloriesBurned: 120 }),
        heartRateData: WorkoutActivityHeartRateData.make({
          workoutActivityId: activity.id,
          heartRates: [heartRate],
          ...extremes,
          heartRateSource: 'watch',
        }),
      }),
    ],
  ]),
});

const value = <T>(name: string, kind: Reader<T>): Reader<T> => ({
  read: (json) => kind.read((json as JsonObject)[name]),
});
const oneOrMore = <T>(kind: Codec<T>): Reader<unknown> => ({
  read: (json) => (Array.isArray(json) ? list(kind) : kind).read(json),
});

/** Parsers of responses that aren't stored in the state. */
const readers: Partial<Record<Name, Reader<unknown>>> = {
  token: value('id_token', text),
  facebookProfile: value('id', text),
  facebookFriends: FacebookFriendsResponse,
  facebookPermissions: FacebookPermissionsResponse,
  friendbuyToken: value('token', text),
  friendbuyReferral: value('link', text),
  workoutSummariesByDate: list(WorkoutHistory),
  programSubscriptions: oneOrMore(ProgramSubscription),
  minimumSupportedVersion: MinimumVersion,
  infoVid: InfoVid,
  movementReplacements: value('suggestions', list(value('movement', Movement) as Codec<Movement>)),
  appleMusicDevToken: value('token', text),
  appleMusicUserToken: value('userToken', text),
  timeline: TimelineFull,
  workoutSupercutTimeline: TimelineFull,
  workoutSupercutTimelineFromId: TimelineFull,
  demoTimeline: TimelineFull,
  infoVidTimeline: TimelineFull,
  workoutActivitySurvey: SurveyWrapper,
  survey: Survey,
  surveyFeedback: value('id', text),
  programWorkoutVariations: list(ProgramWorkout),
  infoVidContentGroupTiles: list(TileGroup),
  webSocketToken: value('accessToken', text),
  accountDeletionRequest: AccountDeletionRequest,
  claimOrder: Order,
  shareWorkout: SharingRecord,
  importCustomWorkout: Workout,
  joinChallenge: oneOrMore(ChallengeEnrollment),
  workoutGeneratorParams: WorkoutGeneratorParams,
  durationEstimate: value('duration', integer),
  selfieUploads: list(value('id', text) as Codec<string>),
};

/** True if the app uses the response: a caller parses it, or it changes the state. */
function isRead(name: Name, exchange: ApiSuccess): boolean {
  const { body } = exchange.response;
  const reader = readers[name];
  if (reader && body !== null) reader.read(body);
  return reader !== undefined || Object.keys(reduceResponse(state, exchange)).length > 0;
}

/** Order of the requests: writes, then reads, then deletions. */
const stageOf = ({ name, method }: { name: string; method: Method }): number =>
  name.endsWith('DeletionRequest') ? 4 : ['post', 'patch', 'put', 'get', 'delete'].indexOf(method);

const names = (Object.keys(endpoints) as Name[])
  // This request must be signed by a phone: see `requests.test.ts`.
  .filter((name) => name !== 'deviceAuthenticate');
const calls = names
  .flatMap((name) => {
    const endpoint: Endpoint = endpoints[name];
    return handlers
      .filter(({ path }) => path === pathOf(endpoint))
      .map(({ method }) => ({ name, endpoint, method }));
  })
  .toSorted((one, other) => stageOf(one) - stageOf(other));

const ask = await requestAs(server, 'active-member');
const chat = await ask({ method: 'post', endpoint: endpoints.chatbotSessions });
const inPaths = {
  ...usual,
  sessionId: textAt(chat.body, 'id')!,
  messageId: textAt(me.chat!.messages[0], 'id')!,
};

const exchanges: (ApiSuccess & { readonly name: Name })[] = [];
for (const { name, endpoint, method } of calls) {
  const { params, headers, ...more } = given[name] ?? {};
  const request: ApiRequest = {
    method,
    endpoint,
    params: { ...inPaths, id: ids[name] ?? '1', ...params },
    headers: { 'If-Match': chat.headers['etag']!, ...headers },
    ...more,
  };
  exchanges.push({ name, request, response: await ask(request) });
}

test('each endpoint responds, and the app can parse the response', () => {
  expect(new Set(calls.map(({ name }) => name))).toEqual(new Set(names));
  const problems: unknown[] = [];
  for (const { name, ...exchange } of exchanges) {
    const { request, response } = exchange;
    const problem = (what: unknown) => problems.push([`${request.method} ${name}`, what]);
    try {
      if (response.statusCode >= 300) problem(response);
      else if (!isRead(name, exchange) && request.method === 'get' && response.body !== null)
        problem('No record reads this response. Add it to `readers` in this file');
    } catch (error) {
      problem(error);
    }
  }
  expect(problems).toEqual([]);
});

/** Returns the response as if it were a later page of a list. */
function asLaterPage({ request, response }: ApiSuccess): ApiSuccess {
  const place = { 'pg-after': 'cursor', 'pg-offset': '50', 'pg-total': '1000' };
  return {
    request: {
      ...request,
      query: { ...request.query, offset: 50 },
      headers: { ...request.headers, ...place },
    },
    response: { ...response, headers: { ...response.headers, ...place } },
  };
}

// Another tab may have saved the result of a response. This tab then applies the response again.
test('a response that is applied twice changes nothing the second time', () => {
  const receive = (before: AppState, exchange: ApiSuccess): AppState => ({
    ...before,
    ...reduceResponse(before, exchange),
  });
  const fail = (before: AppState, exchange: ApiSuccess): AppState => ({
    ...before,
    ...reduceFailure(before, {
      ...exchange,
      response: { ...exchange.response, statusCode: 404 },
      error: '',
    }),
  });
  const known = exchanges.filter(({ request }) => request.method === 'get').reduce(receive, state);
  const changed = exchanges.flatMap(({ name, ...exchange }) =>
    [
      { step: receive, of: exchange },
      { step: receive, of: asLaterPage(exchange) },
      { step: fail, of: exchange },
    ].flatMap(({ step, of }) => {
      const once = step(known, of);
      const fields = Object.entries(step(once, of)).filter(
        ([field, now]) => !isDeepStrictEqual(now, once[field as keyof AppState]),
      );
      return fields.map(([field]) => `${of.request.method} ${name}: ${field}`);
    }),
  );
  expect(changed).toEqual([]);
});
