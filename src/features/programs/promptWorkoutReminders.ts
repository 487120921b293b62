import type { Here } from '#design/screen/here.ts';
import {
  deviceNotificationStatus,
  setNotificationPreference,
} from '#features/devices/personalDevice.ts';
import { saveSeen } from '#features/profile/saveSeen.ts';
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

/** Whether reminders come to this phone, as far as can be known. */
async function areRemindersOn(): Promise<boolean | undefined> {
  if (!(await pushClient.hasPermission())) return false;
  const status = await deviceNotificationStatus();
  return status && status.settings.reminderNotifs === true;
}

/** Who was not asked yet will be, once their schedule is saved. */
export const comeNoReminders = async (): Promise<boolean> =>
  !(await pushClient.isAvailable()) || (isAsked() && (await areRemindersOn()) === false);

const logAnswer = (isAllowed: boolean): void =>
  logAnalyticsEvent('workoutReminderModalShown', { allowed_reminder: String(isAllowed) });

/** Gives the words for a refusal. */
async function allowReminders(): Promise<string | undefined> {
  const notDone = (about: string) => settingsTexts.updateFieldError(about.toLowerCase());
  const isPermitted = (await pushClient.hasPermission()) || (await pushClient.requestPermission());
  if (!isPermitted) {
    if (!hasNativeShell()) return notDone(commonTexts.pushNotifications);
    await openPhoneSettings('app'); // who has refused once is not asked again
  }
  if (!(await setNotificationPreference('reminderNotifs', true)))
    return notDone(commonTexts.settings);
  logAnswer(true);
  return undefined;
}

/**
 * Offers to remind the member of their workouts, until they have answered once. Gives the words for a refusal, to be
 * said once the task has led them on: what a page has said goes with it.
 */
export async function promptWorkoutReminders(here: Here): Promise<string | undefined> {
  if (isAsked() || !(await pushClient.isAvailable()) || (await areRemindersOn())) return undefined;
  const isWanted = await here.ask<boolean>({
    title: programsTexts.workoutReminders,
    message: programsTexts.workoutRemindersPromptCopy,
    barrierDismissible: false,
    buttons: [
      { label: programsTexts.allowReminders, action: () => true },
      { label: programsTexts.dontAllow, action: () => false },
    ],
  });
  const hasAnswered = isWanted !== undefined;
  if (!hasAnswered && !here.go(() => true)) return undefined; // gone elsewhere, without having seen it to the end
  const refusal = isWanted ? await allowReminders() : undefined;
  if (isWanted === false) logAnswer(false);
  await saveSeen('hasSeenWorkoutRemindersPopUp');
  return refusal;
}
