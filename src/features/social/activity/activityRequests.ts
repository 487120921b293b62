/*
 * Defines the requests behind the activity lists. Lists are described as pages, by offset for the
 * workout histories and by cursor for the feeds, and a pagination hook drives them.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { cursorPages, offsetPages } from '#api/request/pagination.ts';
import { assertSuccess } from '#api/request/response.ts';
import { isFreeLift } from '#models/activity/historyValues.ts';
import { selectFromStore } from '#store/appStore.ts';

export const historyPages = (userId: string) =>
  offsetPages(
    (headers) => apiRequest(endpoints.workoutSummaries, { params: { userId }, headers }),
    {
      // Read from the store at each call, so the offset follows the number of histories that are
      // stored at that time.
      count: () => selectFromStore((state) => state.workoutHistories)?.length ?? 0,
    },
  );

/** Loads the workouts of the member and of the people whom they follow. */
export const feedPages = (userId: string) =>
  cursorPages((headers) => apiRequest(endpoints.activityFeed, { params: { userId }, headers }));

export const memberActivityPages = (userId: string) =>
  cursorPages((headers) => apiRequest(endpoints.activities, { params: { userId }, headers }));

export const loadRelationshipStats = (userId: string) =>
  apiRequest(endpoints.userRelationshipStats, { params: { userId } });

/** Loads the reactions to the member's latest workout, and the data of its summary. */
export async function loadLatestActivity(userId: string, id: string | undefined): Promise<void> {
  // The workout must already be in the store, because its type decides which requests follow. An
  // unknown ID ends the load without a request.
  const latest = selectFromStore((state) => state.workoutHistories?.find((one) => one.id === id));
  if (!latest) return;
  const params = { userId, id: latest.id };
  const isExternal = latest.activityType === 'external';
  // Not awaited, so the load neither waits for the summary nor depends on its response. Only the
  // reactions decide whether it succeeds.
  void apiRequest(isExternal ? endpoints.externalWorkoutSummary : endpoints.workoutSummary, {
    params,
  });
  // External workouts and free lifts are left out, so no details are requested for them.
  if (!isExternal && !isFreeLift(latest))
    void apiRequest(endpoints.workoutDetails, { params: { workoutId: latest.workoutId } });
  assertSuccess(
    await apiRequest(endpoints.reactionMetrics, { params: { userId, activityId: latest.id } }),
  );
}
