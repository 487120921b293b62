/*
 * Shows the reminder time from the store and lets the member change it in a dialog. Mounting the
 * tile requests the settings, and a tap runs `changeTime`, which validates the text, saves it and
 * then confirms.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiPatch, apiRequest } from '#api/request/apiRequest.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { ListRow } from '#design/rows/ListRow.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatTimeOfDay } from '#l10n/format.ts';
import { programsTexts } from '#l10n/programs.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';

/** The server's format: hours without a leading zero, minutes with two digits. */
const timeOfDay = /^(1?\d|2[0-3]):[0-5]\d$/;

/** Loads the reminder settings. They don't exist until the member has chosen a time. */
async function loadReminder(userId: string): Promise<void> {
  // The response isn't returned, because the tile reads the time from the store.
  await apiRequest(endpoints.dailyReminderSettings, { params: { userId } });
}

async function changeTime(
  context: TaskContext,
  userId: string,
  initialText?: string,
): Promise<void> {
  // Resolves to the typed text when the member taps the save button.
  const dailyReminderTime = await context.showModal({
    title: 'Reminder notification time',
    input: {
      label: 'Time from 0:00 to 23:59',
      initialText,
      // Accepts 7:30 and 18:05, but neither 07:30 nor 24:00.
      problemOf: (text) => (timeOfDay.test(text) ? undefined : 'Such as 7:30 or 18:05'),
    },
    buttons: [{ label: commonTexts.save, action: (typed) => typed }],
  });
  // Without a text nothing is sent, and no confirmation appears.
  if (dailyReminderTime === undefined) return;
  const change = { params: { userId }, body: { dailyReminderTime } };
  // Awaited before the snack bar, so a save that throws skips the confirmation.
  await context.save(() => apiPatch(endpoints.dailyReminderSettings, change));
  context.showSnackBar(programsTexts.reminderTimeSet);
}

/** Shows and changes the time of the member's daily workout reminder. */
export function DailyReminderTimeTile() {
  const userId = useMemberId();
  useLoad(loadReminder, userId);
  // The dialog starts with this raw value, not with `shown`, because its input must match
  // `timeOfDay`.
  const time = useFromStore((state) => state.userReminderSettings?.dailyReminderTime);
  const shown = formatTimeOfDay(time);
  const [, change] = useTask(changeTime, programsTexts.failedToSetReminderTime);
  return (
    <ListRow
      title={shown ? `Reminder notification time: ${shown}` : 'Set reminder notification time'}
      onTap={() => void change(userId, time)}
    />
  );
}
