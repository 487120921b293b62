import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { offsetPages } from '#api/request/pagination.ts';
import { readBody } from '#api/request/response.ts';
import { allTimeScores, PAST_6_MONTHS, PAST_MONTH } from '#api/scoreLimits.ts';
import { WorkoutActivityMovementSummary } from '#models/activity/workoutHistory.ts';
import type { PersonalRecordType } from '#models/catalogue/movementSet.ts';
import type { ChartGroupType } from '#models/progress/charts.ts';
import { StatisticType } from '#models/progress/statistics.ts';
import { selectFromStore } from '#store/appStore.ts';
import { movementMeasures } from './movementMeasures.ts';

// Cached, because the home tab may have just sent the same request.

export const loadStatistics = (userId: string) =>
  apiRequest(endpoints.statistics, { params: { userId }, cache: true });

/**
 * Loads a chart that ends on this day, with `limit` bars. Without a limit, loads the month of that
 * day.
 */
export const loadStatisticChart = (
  userId: string,
  type: StatisticType,
  groupBy: ChartGroupType,
  endDate: string,
  limit?: number,
) =>
  apiRequest(endpoints.statisticDetails, {
    params: { userId, statisticType: StatisticType.write(type) as string },
    query: { groupBy, endDate, limit },
    cache: true,
  });

export const loadMuscleReadiness = (userId: string) =>
  apiRequest(endpoints.muscleReadiness, { params: { userId }, cache: true });

export const loadScoreDistribution = (userId: string, gender?: string) =>
  apiRequest(endpoints.strengthScoreDistribution, { params: { userId }, query: { gender } });

/** Loads the member's scores, their history, and the distribution of all members' scores. */
export function loadStrengthScores(userId: string) {
  const { limit: allTime, endDate } = selectFromStore(allTimeScores);
  const params = { userId };
  return Promise.all([
    ...[PAST_MONTH, PAST_6_MONTHS, allTime].map((limit) =>
      apiRequest(endpoints.strengthScoreHistory, {
        params,
        query: { limit, endDate },
        cache: true,
      }),
    ),
    loadScoreDistribution(userId),
    apiRequest(endpoints.currentStrengthScores, { params, cache: true }),
  ]);
}

/** Returns a function that loads all programs that the member has joined. */
export const programSummaryPages = (userId: string) =>
  offsetPages((headers) => apiRequest(endpoints.programSummaries, { params: { userId }, headers }));

export const loadMovementRecords = (userId: string, movementId: string) =>
  apiRequest(endpoints.movementSummaryPRStatistics, { params: { userId, movementId } });

/** Returns a function that loads the values of one measure of a movement, workout by workout. */
export const movementStatisticPages = (
  userId: string,
  movementId: string,
  type: PersonalRecordType,
) =>
  offsetPages((headers) =>
    apiRequest(movementMeasures[type].endpoint, { params: { userId, movementId }, headers }),
  );

/** Returns a function that loads the member's workouts with a movement. */
export const movementWorkoutPages = (userId: string, movementId: string) =>
  offsetPages((headers) =>
    apiRequest(endpoints.workoutActivityMovementSummaryStatistics, {
      params: { userId, movementId },
      headers,
    }),
  );

/** Loads the sets of a movement in one workout. */
export async function loadMovementInWorkout(
  userId: string,
  movementId: string,
  workoutActivityId: string,
): Promise<WorkoutActivityMovementSummary> {
  const response = await apiRequest(endpoints.workoutActivityMovementSummaryStatistics, {
    params: { userId, movementId },
    query: { workoutActivityId },
    cache: true,
  });
  // The server returns an object, or an array with one item.
  const [body = null] = [response.body].flat();
  return readBody({ ...response, body }, WorkoutActivityMovementSummary);
}
