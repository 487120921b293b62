/*
 * Posts the member to the leaderboards through `here.save` and, once that has been awaited, logs
 * the choice for analytics.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import type { Here } from '#design/screen/here.ts';
import { refuseWith } from '#design/screen/refusal.ts';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

/**
 * The choice is sent as text, so `true` becomes `'true'`.
 */
export const reportLeaderboardChoice = (takesPart: boolean): void =>
  logAnalyticsEvent('leaderboardConfigured', {
    participation: String(takesPart),
    leaderboardEnabled: 'false',
  });

/** Shows the member, who has a username, on the leaderboards. */
export async function joinLeaderboard(here: Here, userId: string): Promise<void> {
  const join = () => apiPost(endpoints.member, { params: { userId } });
  const words = [commonTexts.error, socialTexts.failedToJoinLeaderboard] as const;
  // A failed save goes to the handler from `refuseWith`, with a general and a specific text. If
  // that handler throws, the choice isn't reported.
  await here.save(join, { mustStay: true }).catch(refuseWith(words));
  reportLeaderboardChoice(true);
}
