import { endpoints } from '#api/endpoints.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

export const reportLeaderboardChoice = (takesPart: boolean): void =>
  logAnalyticsEvent('leaderboardConfigured', {
    participation: String(takesPart),
    leaderboardEnabled: 'false',
  });

/** Adds the member to the leaderboards. They must have a username. */
export async function joinLeaderboard(context: TaskContext, userId: string): Promise<void> {
  await context.save(() => apiPost(endpoints.member, { params: { userId } }), { mustStay: true });
  reportLeaderboardChoice(true);
}
