/*
 * Loads the activities that came from other apps and deletes them on request. Deletion first asks
 * the member, then sends the request through the task context, and finally confirms with a snack
 * bar that carries the current time.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { commonTexts } from '#l10n/common.ts';
import { devicesTexts } from '#l10n/devices.ts';
import { formatDate } from '#l10n/format.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { now } from '#models/kernel/dateTime.ts';

/** Loads the activities that the member has recorded with other apps. */
export const loadExternalActivities = (userId: string) =>
  apiRequest(endpoints.externalActivities, { params: { userId } });

/**
 * Requests the workout summaries and the activity feed again, since both can contain the deleted
 * activities. Neither is awaited, so the caller gets the response to the deletion without waiting
 * for them.
 */
async function requestDeletion(userId: string): Promise<ApiResponse> {
  const params = { userId };
  const response = await apiPost(endpoints.externalActivitiesDeletionRequest, { params });
  void apiRequest(endpoints.workoutSummaries, { params });
  void apiRequest(endpoints.activityFeed, { params });
  return response;
}

/** Deletes all activities from other apps if the member confirms. */
export async function deleteExternalActivities(
  context: TaskContext,
  userId: string,
): Promise<void> {
  // The delete button is the one with an action that returns true. Cancel has none, so its result
  // is falsy and nothing is sent.
  const isSure = await context.showModal({
    title: devicesTexts.externalActivitiesDeletionRequestTitle,
    message: devicesTexts.externalActivitiesDeletionRequestDescription,
    buttons: [
      { label: settingsTexts.yesDelete, kind: 'alert', action: () => true },
      { label: commonTexts.cancel },
    ],
  });
  if (!isSure) return;
  await context.save(() => requestDeletion(userId));
  // The time is taken after the save has finished, so it tells when the request was completed and
  // not when the member confirmed.
  const time = formatDate(now(), 'MMM d, yyyy, hh:mma');
  context.showSnackBar(`${devicesTexts.yourDeletionRequestWasCompleted}\n${time}`);
}
