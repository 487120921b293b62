import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { daysOfTwoMonths } from '#api/responses/chartKey.ts';
import { allTimeScores } from '#api/scoreLimits.ts';
import { StatisticType } from '#models/progress/statistics.ts';
import { selectFromStore } from '#store/appStore.ts';

/**
 * Loads the days of a month, and of the previous month for comparison. The month is identified by
 * its last day.
 */
export async function loadMonthlyReview(userId: string, endDate: string) {
  const params = { userId };
  const days = Number(endDate.slice(8));
  await Promise.all([
    ...(['externalWorkouts', 'volume', 'workouts'] as const).map((type) =>
      apiRequest(endpoints.statisticDetails, {
        params: { userId, statisticType: StatisticType.write(type) as string },
        query: { groupBy: 'day', endDate, limit: daysOfTwoMonths(endDate) },
      }),
    ),
    apiRequest(endpoints.userAchievements, {
      params,
      query: { endDate, limit: days, isMonthlySummary: true },
    }),
    apiRequest(endpoints.strengthScoreHistory, {
      params,
      query: selectFromStore(allTimeScores),
    }),
  ]);
  // Load this last, because the store adds the charts to the month in this response.
  return apiRequest(endpoints.statistics, {
    params,
    query: { endDate, limit: days, isMonthlyReview: true },
  });
}
