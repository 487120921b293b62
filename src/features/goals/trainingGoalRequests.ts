import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { toDate, now } from '#models/kernel/dateTime.ts';
import { weekKeyAYearBefore } from '#models/kernel/isoWeek.ts';

/** Loads the metrics of all goals, and the member's scores and targets of the last year. */
export function loadGoalScores(userId: string) {
  const params = { userId };
  return Promise.all([
    apiRequest(endpoints.trainingEffectGoals, { cache: true }),
    apiRequest(endpoints.goalMetrics),
    apiRequest(endpoints.targetScores, { params }),
    apiRequest(endpoints.metricScores, {
      params,
      query: { startWeek: weekKeyAYearBefore(toDate(now())) },
    }),
  ]);
}
