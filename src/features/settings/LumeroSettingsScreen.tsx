/*
 * Offers a single row that deletes the member's form camera videos after a confirmation. The task
 * asks first, then has the server delete the videos, tells the camera and clears the clips on the
 * phone, and finally disables the row and shows a message with the time.
 */
import { useState } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { assertSuccess } from '#api/request/response.ts';
import { useTask } from '#design/hooks/useTask.ts';
import type { AppModalSpec } from '#design/layer/AppModalSpec.ts';
import { SettingsList } from '#design/screen/SettingsList.tsx';
import { forgetClipFiles } from '#features/formFeedback/clipFiles.ts';
import { formCamera } from '#host/formCamera.ts';
import { commonTexts } from '#l10n/common.ts';
import { devicesTexts } from '#l10n/devices.ts';
import { formatDate } from '#l10n/format.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { now } from '#models/kernel/dateTime.ts';
import { useMemberId } from '#store/member.ts';
import css from './LumeroSettingsScreen.module.css';

async function deleteVideos(userId: string): Promise<void> {
  // Comes first and throws if the server refuses, so the camera and the cached clips are left
  // alone unless the request was accepted.
  assertSuccess(await apiPost(endpoints.userMediaDeletionRequest, { params: { userId } }));
  // Not awaited, so the save doesn't wait for the camera. The clearing of the clips below is
  // awaited and counts as part of the save.
  void formCamera.onDeleteMediaRequested();
  await forgetClipFiles();
}

const question: AppModalSpec<boolean> = {
  title: settingsTexts.deleteAllVideosDialogTitle,
  message: settingsTexts.deleteAllVideosDialogText,
  buttons: [{ label: settingsTexts.yesDelete, action: () => true }, { label: commonTexts.cancel }],
};

/** Lets the member delete all videos that were recorded by the form camera. */
export function LumeroSettingsScreen() {
  const userId = useMemberId();
  // Lives only as long as the page, so the row can be tapped again when the page is next opened.
  const [isDeleted, setDeleted] = useState(false);
  const [, askToDelete] = useTask(async (context) => {
    // Taken before the question is shown, so the message gives the time of the tap and not that of
    // the answer.
    const time = formatDate(now(), 'MMM d, yyyy, hh:mma');
    if (!(await context.showModal(question))) return;
    await context.save(() => deleteVideos(userId));
    // Reached only if the save succeeded; after a failure the row stays active for another try.
    setDeleted(true);
    context.showSnackBar(`${devicesTexts.yourDeletionRequestWasCompleted}\n${time}`);
  }, settingsTexts.failedToDeleteVideos);
  return (
    <SettingsList
      title={commonTexts.wexalLumero}
      rows={[
        {
          testKey: 'e2e:delete_all_videos_item',
          title: settingsTexts.deleteAllVideos,
          isDestructive: true,
          isDisabled: isDeleted,
          onTap: askToDelete,
        },
      ]}
    >
      <div className={css.explanation}>
        <h2 className={css.heading}>{commonTexts.wexalLumero}</h2>
        <p>{settingsTexts.wexalLumeroDescription}</p>
      </div>
    </SettingsList>
  );
}
