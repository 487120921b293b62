/*
 * Loads the data of the home tab into the store. homeRequests turns the state and the day into an
 * ordered list, and loadHomeData adds the member's ID to each entry and sends them without waiting
 * in between. The current program is loaded separately by loadCurrentProgram, because each of its
 * steps needs the answer to the one before. Both ways build the program's request with
 * programRequest, so they follow the same caching rule.
 */
import { introductionVideos, kept } from '#api/cachedRequests.ts';
import { syncArticleFavorites } from '#api/clients/storefront.ts';
import { endpoints } from '#api/endpoints.ts';
import type { GetRequest } from '#api/request/apiRequest.ts';
import { apiRequest, sendGet } from '#api/request/apiRequest.ts';
import { isNotFound, isSuccess } from '#api/request/response.ts';
import { allTimeScores } from '#api/scoreLimits.ts';
import { leaderboardSelection } from '#features/leaderboard/leaderboardSelection.ts';
import type { FeatureFlagType } from '#models/account/featureFlags.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { fromDate, now, toDate } from '#models/kernel/dateTime.ts';
import { weekKeyAYearBefore } from '#models/kernel/isoWeek.ts';
import { isJsonObject, textAt } from '#models/kernel/json.ts';
import { appStore, selectFromStore } from '#store/appStore.ts';
import { selectFeatureFlag } from '#store/featureFlags.ts';
import { selectSignedInMember } from '#store/member.ts';
import { selectProgramAdjustmentIds } from '#store/programAdjustments.ts';
import { selectRecentAchievementsSince } from '#store/selectors.ts';

type Query = GetRequest['query'];

/**
 * Sets no cache flag, so these requests go out again on each load, while repeated kept ones are
 * answered from the cache.
 */
const fresh = (endpoint: Endpoint, query: Query = {}): GetRequest => ({ endpoint, query });

/** Responses for an adjusted program aren't cached. */
function programRequest(state: AppState, programId: string): GetRequest {
  // Undefined means that the program has no adjustments. The query then has no IDs either, and the
  // response may be cached.
  const adjustmentIds = selectProgramAdjustmentIds(state).get(programId);
  const cache = adjustmentIds === undefined;
  return {
    endpoint: endpoints.programDetails,
    params: { programId },
    query: { adjustmentIds },
    cache,
  };
}

/**
 * Returns the requests of the home tab, in the order in which they are sent. The data that pages
 * show first is loaded before the rest: if it came later, it would push down other content.
 */
export function homeRequests(state: AppState, today: DateTime): readonly GetRequest[] {
  const isOn = (flag: FeatureFlagType) => selectFeatureFlag(flag)(state);
  // Undefined as long as the enrollments aren't in the store. The list then leaves out the
  // program's details.
  const lastProgram = state.programEnrollments?.get(state.lastProgramSubscriptionId ?? '');
  const achievementsSince = selectRecentAchievementsSince(state);
  // This isn't part of the state argument, so the result also depends on the selection at the time
  // of the call.
  const leaderboard = { id: leaderboardSelection.read().id };
  const date = toDate(today);
  // Day 0 of a month is the last day of the month before. On 2025-01-31 this is new Date(2025, 0,
  // 0), which is 2024-12-31, so January needs no special case. Its day of the month, 31, is also
  // the length of that month and serves as the limit, so that the statistics cover exactly that
  // month.
  const lastMonthsEnd = new Date(date.getFullYear(), date.getMonth(), 0);
  const first = [
    kept(endpoints.todayTile),
    kept(endpoints.workoutSummaries),
    kept(endpoints.currentStrengthScores),
    kept(endpoints.statistics),
    kept(endpoints.userAchievements),
    achievementsSince !== undefined && {
      ...kept(endpoints.recentAchievements),
      headers: { 'If-Modified-Since': toDate(achievementsSince).toUTCString() },
    },
    isOn('mobile_year_in_review') && kept(endpoints.yearInReview),
    kept(endpoints.statistics, {
      endDate: dayOf(fromDate(lastMonthsEnd)),
      limit: lastMonthsEnd.getDate(),
      isMonthlyReview: true,
    }),
    introductionVideos,
    lastProgram !== undefined && programRequest(state, lastProgram.programId),
    kept(endpoints.dailyMetrics, { days: 60 }),
    kept(endpoints.streaks),
    kept(endpoints.achievementStats),
    kept(endpoints.muscleReadiness),
    kept(endpoints.trainingTypes),
    kept(endpoints.coaches),
    kept(endpoints.studioLive), // the first row of the explore tab
    { ...kept(endpoints.leaderboardMember), params: leaderboard },
    fresh(endpoints.challengeEnrollments),
    kept(endpoints.trainingEffectGoals),
    fresh(endpoints.goalMetrics),
    fresh(endpoints.targetScores),
    fresh(endpoints.metricScores, { startWeek: weekKeyAYearBefore(date) }),
  ];
  // As in the first list, an entry is false if its feature flag is off. Such entries stay in until
  // the lists are joined.
  const later = [
    kept(endpoints.userSettings),
    kept(endpoints.strengthScoreHistory, allTimeScores(state, today)),
    kept(endpoints.achievementCategories),
    kept(endpoints.workoutsDetails),
    kept(endpoints.programs),
    kept(endpoints.tileGroups),
    kept(endpoints.completedPrograms),
    kept(endpoints.favorites),
    kept(endpoints.workoutsDetails, { tag: 'CALIBRATION_TILE' }),
    {
      ...kept(endpoints.statisticDetails, { groupBy: 'day', limit: 30, forComplications: true }),
      params: { statisticType: 'workouts' },
    },
    kept(endpoints.movements),
    kept(endpoints.leaderboards),
    { ...kept(endpoints.leaderboardMembers), params: leaderboard },
    fresh(endpoints.subscriberInfo),
    isOn('mobile_disable_for_you_tab') && fresh(endpoints.personalizedTileGroups),
    isOn('mobile_bodygram') && fresh(endpoints.bodyMeasurementImageUploads),
    kept(endpoints.weeklyTargetStatistics),
    fresh(endpoints.capability),
  ];
  // The low priority goes only to real requests, and false entries pass through the map unchanged,
  // so that the filter can remove those of both lists.
  return [
    ...first,
    // Don't let this data delay images or a page that the member opens.
    ...later.map((request) => request && { ...request, priority: 'low' as const }),
  ].filter((request) => request !== false);
}

/**
 * Loads the enrollment, then the options for adjusting the program if it is adjustable, then its
 * details and finally its workouts.
 */
async function loadCurrentProgram(userId: string): Promise<void> {
  const enrollment = await apiRequest(endpoints.programEnrollmentCurrent, {
    params: { userId },
    cache: true,
  });
  const programId = textAt(enrollment.body, 'programId');
  // A member without a current program ends here, as does a failed request. Nothing else is sent
  // then.
  if (!isSuccess(enrollment) || programId === undefined) return;
  if (isJsonObject(enrollment.body) && enrollment.body['isAdjustableProgram'] === true) {
    const options = { params: { programId }, cache: true };
    // These two don't depend on each other, so they run side by side, but the details wait for
    // both.
    await Promise.all([
      apiRequest(endpoints.programAdjustmentOptions, options),
      apiRequest(endpoints.programAdjustmentPresets, options),
    ]);
  }
  // Reads the store now rather than before the requests above, so that adjustments which have
  // arrived in the meantime count.
  const details = selectFromStore((state) => programRequest(state, programId));
  await sendGet(details);
  // The workouts take the program's ID in the query too. They share the adjustment IDs and the
  // cache flag with the details, so the workouts of an adjusted program aren't cached either.
  const query = { programId, ...details.query };
  await sendGet({ ...details, endpoint: endpoints.programWorkouts, query });
}

/**
 * Sends all requests of the home tab at the same time. The tab reads the results from the store.
 * Returns the responses, without those with status 404, which aren't failures here.
 */
export async function loadHomeData(): Promise<readonly ApiResponse[]> {
  const state = appStore.getState();
  const userId = selectSignedInMember(state)?.id;
  if (userId === undefined) return [];
  // The request's own parameters come last and are added to the user ID, such as the leaderboard's
  // ID. The map starts every request before any answer is awaited.
  const answers = homeRequests(state, now()).map((request) =>
    sendGet({ ...request, params: { userId, ...request.params } }),
  );
  // Not awaited, so the returned responses neither include the current program nor wait for it.
  void loadCurrentProgram(userId);
  if (selectFeatureFlag('mobile_disable_for_you_tab')(state)) void syncArticleFavorites(userId);
  return (await Promise.all(answers)).filter((response) => !isNotFound(response));
}
