import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { commonTexts } from '#l10n/common.ts';
import { devicesTexts } from '#l10n/devices.ts';
import { formatDate } from '#l10n/format.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { now } from '#models/kernel/dateTime.ts';

/** What the member has recorded with other apps. */
export const loadExternalActivities = (userId: string) =>
  apiRequest(endpoints.externalActivities, { params: { userId } });

async function deleteExternalActivities(userId: string): Promise<void> {
  const params = { userId };
  const answer = await apiPost(endpoints.externalActivitiesDeletionRequest, { params });
  showAppSnackBar(
    isSuccess(answer)
      ? `${devicesTexts.yourDeletionRequestWasCompleted}\n${formatDate(now(), 'MMM d, yyyy, hh:mma')}`
      : commonTexts.genericErrorMessage,
  );
  void apiRequest(endpoints.workoutSummaries, { params });
  void apiRequest(endpoints.activityFeed, { params });
  if (isSuccess(answer)) await loadExternalActivities(userId);
}

/** Lets the member take back all that other apps have told of them. */
export const confirmExternalActivitiesDeletion = (userId: string) =>
  showAppModal<void>({
    title: devicesTexts.externalActivitiesDeletionRequestTitle,
    message: devicesTexts.externalActivitiesDeletionRequestDescription,
    buttons: [
      {
        label: settingsTexts.yesDelete,
        kind: 'alert',
        action: () => deleteExternalActivities(userId),
      },
      { label: commonTexts.cancel },
    ],
  });
