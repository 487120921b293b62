import { endpoints } from '#api/endpoints.ts';
import type { GetRequest } from '#api/request/apiRequest.ts';
import { sendGet } from '#api/request/apiRequest.ts';
import { clearResponseCache } from '#api/request/cache.ts';
import { allTimeScores } from '#api/scoreLimits.ts';
import { leaderboardSelection } from '#features/leaderboard/leaderboardSelection.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { ApiSuccess, Method } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { weekKeyAYearBefore } from '#models/kernel/isoWeek.ts';
import type { Json } from '#models/kernel/json.ts';
import { isJsonObject, textAt } from '#models/kernel/json.ts';
import { after } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

/** Returns the requests to send after a successful response. */
type NextRequests = (body: Json, state: AppState) => readonly GetRequest[];

const on = (endpoint: Endpoint, next: NextRequests, ...methods: readonly Method[]) => ({
  endpoint,
  next,
  /** The methods after which the requests are sent. An empty list stands for all methods. */
  methods,
});

const itemsOf = (body: Json): readonly Json[] =>
  Array.isArray(body) ? (body as readonly Json[]) : [];

const textsAt = (body: Json, name: string): readonly string[] =>
  itemsOf(body)
    .map((item) => textAt(item, name))
    .filter((text) => text !== undefined);

const reload =
  (...reloadedEndpoints: readonly Endpoint[]): NextRequests =>
  () =>
    reloadedEndpoints.map((endpoint) => ({ endpoint }));

const liveClasses: NextRequests = (schedule) => {
  const ids = textsAt(schedule, 'workoutId');
  const studioLiveSessionId = textsAt(schedule, 'id');
  // Without ids, the server would return its whole catalogue.
  if (ids.length === 0) return [];
  const query = { ids, includeDuration: true, includeSets: true };
  return [
    { endpoint: endpoints.workoutsDetails, query },
    { endpoint: endpoints.liveSignupCommunityStats, query: { studioLiveSessionId } },
  ];
};

const subscriptions: NextRequests = (subscriber) => {
  const subscriberId = textAt(subscriber, 'id');
  if (subscriberId === undefined) return [];
  return [{ endpoint: endpoints.subscriptions, params: { subscriberId } }];
};

/** Loads the measurements of finished body scans that aren't in the state yet. */
const bodyMeasurements: NextRequests = (uploads, { bodyMeasurementsList = [] }) => {
  const loadedIds = new Set(bodyMeasurementsList.map((measurement) => measurement.uploadId));
  const finished = itemsOf(uploads).filter(
    (upload) => isJsonObject(upload) && upload['complete'] === true,
  );
  return textsAt(finished, 'id')
    .filter((uploadId) => !loadedIds.has(uploadId))
    .map((uploadId) => ({ endpoint: endpoints.bodyMeasurement, params: { uploadId } }));
};

const chatSessions: NextRequests = (_message, { hasUnreadMessages }) =>
  hasUnreadMessages ? [] : [{ endpoint: endpoints.chatbotSessions }];

const savedTiles = reload(
  endpoints.personalizedTileGroups,
  endpoints.workoutTileGroups,
  endpoints.programTileGroups,
  endpoints.favorites,
);

const goalWeeks = (): readonly GetRequest[] => [
  { endpoint: endpoints.targetScores },
  { endpoint: endpoints.metricScores, query: { startWeek: weekKeyAYearBefore(new Date()) } },
];

const newGoals: NextRequests = () => [
  { endpoint: endpoints.recommendations },
  { endpoint: endpoints.personalizedTileGroups },
  { endpoint: endpoints.userInfo },
  { endpoint: endpoints.goalMetrics },
  ...goalWeeks(),
];

/** Updates the member's profile, which may be open. */
function ownProfile(state: AppState): readonly GetRequest[] {
  // The state may only contain the latest workout. If that was deleted, load the one before it.
  const isLatestGone = state.activities?.get(selectSignedInMemberId(state) ?? '')?.length === 0;
  return [
    { endpoint: endpoints.statisticTotals },
    ...(isLatestGone ? [{ endpoint: endpoints.activities, query: { limit: 1 } }] : []),
  ];
}

/** Reloads the member's rank on the selected leaderboard, and the number of its members. */
const leaderboardPlace = (): readonly GetRequest[] => {
  const params = { id: leaderboardSelection.read().id };
  return [
    { endpoint: endpoints.leaderboardMembers, params },
    { endpoint: endpoints.leaderboardMember, params },
  ];
};

/**
 * Reloads all data that depends on the number of workouts. Needed after a workout was finished,
 * uploaded late or deleted.
 */
const totals: NextRequests = (_body, state) => [
  { endpoint: endpoints.statistics },
  { endpoint: endpoints.streaks },
  { endpoint: endpoints.dailyMetrics, query: { days: 60 } },
  { endpoint: endpoints.userAchievements },
  { endpoint: endpoints.achievementStats },
  { endpoint: endpoints.currentStrengthScores },
  { endpoint: endpoints.strengthScoreHistory, query: allTimeScores(state) },
  { endpoint: endpoints.muscleReadiness },
  { endpoint: endpoints.weeklyTargetStatistics },
  ...goalWeeks(),
  ...leaderboardPlace(),
  { endpoint: endpoints.challengeEnrollments },
  { endpoint: endpoints.programEnrollmentCurrent },
  ...ownProfile(state),
  { endpoint: endpoints.todayTile },
];

const forYou = reload(endpoints.personalizedTileGroups);
/** Also reloads today's tile, because the changed or deleted workout may be scheduled. */
const forYouAndPlans = reload(endpoints.personalizedTileGroups, endpoints.todayTile);

/**
 * Requests that follow a successful response, because it makes data outdated or refers to new data.
 */
const followUps = [
  on(endpoints.studioLive, liveClasses),
  on(endpoints.favorites, savedTiles, 'post'),
  on(endpoints.favorite, savedTiles, 'delete'),
  on(endpoints.articleFavorite, reload(endpoints.articleFavorites), 'post', 'delete'),
  on(endpoints.subscriberInfo, subscriptions),
  on(endpoints.claimOrder, reload(endpoints.userInfo)),
  on(endpoints.userWorkout, forYouAndPlans, 'post', 'put', 'patch', 'delete'),
  on(endpoints.userWorkouts, forYou, 'post', 'put', 'patch', 'delete'),
  on(endpoints.bodyMeasurementImageUploads, bodyMeasurements, 'get'),
  on(endpoints.chatbotMessages, chatSessions, 'post'),
  on(endpoints.user, reload(endpoints.userInfo), 'patch'),
  on(endpoints.workoutActivityComplete, totals, 'put'),
  on(endpoints.workoutActivity, totals, 'delete'),
  on(endpoints.externalActivity, totals, 'delete'),
  on(endpoints.userGoals, newGoals, 'put'),
  on(endpoints.batchAchievements, reload(endpoints.achievementStats), 'post'),
];

export function followUpRequests({ request, response }: ApiSuccess, state: AppState) {
  const row = followUps.find(
    ({ endpoint, methods }) =>
      endpoint === request.endpoint && (methods.length === 0 || methods.includes(request.method)),
  );
  return row?.next(response.body, state) ?? [];
}

export const sendFollowUps = after(['apiSuccess'], (_before, state, { payload }) => {
  const userId = selectSignedInMemberId(state);
  if (userId === undefined) return;
  const requests = followUpRequests(payload, state);
  // A write can affect more data than is listed here, so clear all cached responses.
  if (requests.length > 0 && payload.request.method !== 'get') clearResponseCache();
  for (const request of requests)
    void sendGet({ ...request, params: { userId, ...request.params }, cache: 'renew' });
});
