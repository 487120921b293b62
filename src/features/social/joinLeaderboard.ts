import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { tell, withProgress } from '#design/layer/showAppModal.tsx';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

export const reportLeaderboardChoice = (takesPart: boolean): void =>
  logAnalyticsEvent('leaderboardConfigured', {
    participation: String(takesPart),
    leaderboardEnabled: 'false',
  });

/** Shows the member, who has a username, on the leaderboards. Says so if that fails. */
export async function joinLeaderboard(userId: string): Promise<boolean> {
  const answer = await withProgress(() => apiPost(endpoints.member, { params: { userId } }));
  if (isSuccess(answer)) reportLeaderboardChoice(true);
  else await tell(commonTexts.error, socialTexts.failedToJoinLeaderboard);
  return isSuccess(answer);
}
