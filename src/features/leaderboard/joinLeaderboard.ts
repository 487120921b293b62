/*
 * Changes whether a member takes part in the leaderboards. The participation is saved and checked
 * first, and only then is the permission to be seen adjusted. When joining, the analytics event is
 * logged after the save has finished.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiDelete, apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { assertSaved } from '#api/request/assertSaved.ts';
import { reportNonServerError } from '#api/request/reportFailure.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { changePermissions } from '#features/profile/changePermissions.ts';
import { selectFromStore } from '#store/appStore.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

export const reportLeaderboardChoice = (takesPart: boolean): void =>
  logAnalyticsEvent('leaderboardConfigured', {
    participation: String(takesPart),
    leaderboardEnabled: 'false',
  });

/** Joins or leaves the leaderboards. A member who leaves them is also hidden on them. */
export async function saveLeaderboardParticipation(
  userId: string,
  participates: boolean,
): Promise<void> {
  const params = { userId };
  const change = participates ? apiPost : apiDelete;
  // Joining and leaving use the same endpoint and differ only in the method. assertSaved also gets
  // a way to load the member again and compare the stored choice with the requested one.
  await assertSaved(await change(endpoints.member, { params }), {
    load: () => apiRequest(endpoints.member, { params }),
    isSaved: ({ optedIntoLeaderboard }) => optedIntoLeaderboard === participates,
  });
  // Only a public permission needs to change. Joining again doesn't restore it.
  const isSeen = selectFromStore((state) => state.userPermissions?.leaderboard) === 'public';
  // Not awaited, because the participation is already saved. A failure here goes to
  // reportNonServerError and doesn't reject the returned promise.
  if (!participates && isSeen)
    changePermissions(userId, { leaderboard: 'private' }).catch(reportNonServerError);
}

/** Adds the member to the leaderboards. They must have a username. */
export async function joinLeaderboard(context: TaskContext, userId: string): Promise<void> {
  await context.save(() => saveLeaderboardParticipation(userId, true), { mustStay: true });
  reportLeaderboardChoice(true);
}
