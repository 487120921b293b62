import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { daysOfTwoMonths } from '#api/responses/chartKey.ts';
import { allTimeScores } from '#api/scoreLimits.ts';
import { StatisticType } from '#models/progress/statistics.ts';
import { selectFromStore } from '#store/appStore.ts';

/** A month by its days, with the month before to compare it with. The month is named by its last day. */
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
  // The store puts the charts into the month that this brings.
  return apiRequest(endpoints.statistics, {
    params,
    query: { endDate, limit: days, isMonthlyReview: true },
  });
}
