import { showAppModal } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import {
  deviceNotificationStatus,
  setNotificationPreference,
} from '#features/devices/personalDevice.ts';
import { saveSeen } from '#features/profile/saveSeen.ts';
import { pushClient } from '#host/push.ts';
import { commonTexts } from '#l10n/common.ts';
import { programsTexts } from '#l10n/programs.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { selectFromStore } from '#store/appStore.ts';
import { trackAnalyticsEvent } from '#telemetry/analytics.ts';

const logAnswer = (isAllowed: boolean): void =>
  trackAnalyticsEvent({
    name: 'Workout Reminder Modal Shown',
    properties: { allowed_reminder: String(isAllowed) },
    isSystemEvent: true,
  });

async function allowReminders(): Promise<boolean> {
  const isPermitted = (await pushClient.hasPermission()) || (await pushClient.requestPermission());
  const isAllowed = isPermitted && (await setNotificationPreference('reminderNotifs', true));
  if (isAllowed) logAnswer(true);
  else showAppSnackBar(settingsTexts.updateFieldError(commonTexts.settings.toLowerCase()));
  return isAllowed;
}

/** Offers to remind the member of their workouts, until they have answered once. */
export async function promptWorkoutReminders(): Promise<void> {
  if (selectFromStore(({ userSettings }) => userSettings?.hasSeenWorkoutRemindersPopUp)) return;
  if (!(await pushClient.isAvailable())) return;
  const status = await deviceNotificationStatus();
  if (status?.permissionGranted && status.settings.reminderNotifs) return;
  const isAnswered = await showAppModal<boolean>({
    title: programsTexts.workoutReminders,
    message: programsTexts.workoutRemindersPromptCopy,
    barrierDismissible: false,
    buttons: [
      { label: programsTexts.allowReminders, action: allowReminders },
      {
        label: programsTexts.dontAllow,
        action: () => {
          logAnswer(false);
          return true;
        },
      },
    ],
  });
  if (isAnswered) await saveSeen('hasSeenWorkoutRemindersPopUp');
}
