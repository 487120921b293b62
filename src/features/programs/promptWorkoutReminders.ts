import type { TaskContext } from '#design/hooks/taskContext.ts';
import {
  deviceNotificationStatus,
  setNotificationPreference,
} from '#features/devices/personalDevice.ts';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import { hasNativeShell } from '#host/channel.ts';
import { openPhoneSettings } from '#host/phoneSettings.ts';
import { pushClient } from '#host/push.ts';
import { commonTexts } from '#l10n/common.ts';
import { programsTexts } from '#l10n/programs.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { selectFromStore } from '#store/appStore.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

const isAsked = (): boolean =>
  selectFromStore(({ userSettings }) => userSettings?.hasSeenWorkoutRemindersPopUp) === true;

/** True if this phone receives reminders. Undefined if the settings can't be loaded. */
async function areRemindersOn(): Promise<boolean | undefined> {
  if (!(await pushClient.hasPermission())) return false;
  const status = await deviceNotificationStatus();
  return status && status.settings.reminderNotifs === true;
}

/**
 * True if the member won't get reminders. False if they will still be asked when they save their
 * schedule.
 */
export const areRemindersOff = async (): Promise<boolean> =>
  !(await pushClient.isAvailable()) || (isAsked() && (await areRemindersOn()) === false);

const logAnswer = (isAllowed: boolean): void =>
  logAnalyticsEvent('workoutReminderModalShown', { allowed_reminder: String(isAllowed) });

/** Enables reminders. Returns an error message if that fails. */
async function allowReminders(): Promise<string | undefined> {
  const notDone = (about: string) => settingsTexts.updateFieldError(about.toLowerCase());
  const isPermitted = (await pushClient.hasPermission()) || (await pushClient.requestPermission());
  if (!isPermitted) {
    if (!hasNativeShell()) return notDone(commonTexts.pushNotifications);
    // The phone asks for the permission only once. After that, only its settings can change it.
    await openPhoneSettings('app');
  }
  if (!(await setNotificationPreference('reminderNotifs', true)))
    return notDone(commonTexts.settings);
  logAnswer(true);
  return undefined;
}

/**
 * Offers workout reminders until the member has accepted or declined them. Returns an error message
 * if they can't be enabled. The caller shows it after the next page has opened, because a message
 * of this page closes with it.
 */
export async function promptWorkoutReminders(context: TaskContext): Promise<string | undefined> {
  if (isAsked() || !(await pushClient.isAvailable()) || (await areRemindersOn())) return undefined;
  const isAccepted = await context.showModal<boolean>({
    title: programsTexts.workoutReminders,
    message: programsTexts.workoutRemindersPromptCopy,
    barrierDismissible: false,
    buttons: [
      { label: programsTexts.allowReminders, action: () => true },
      { label: programsTexts.dontAllow, action: () => false },
    ],
  });
  const hasAnswered = isAccepted !== undefined;
  // The dialog closed because the member left the page.
  if (!hasAnswered && !context.go(() => true)) return undefined;
  const refusal = isAccepted ? await allowReminders() : undefined;
  if (isAccepted === false) logAnswer(false);
  await saveSeenFlag('hasSeenWorkoutRemindersPopUp');
  return refusal;
}
