import { useState } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { runWithProgressWhenOnline } from '#design/layer/runWhenOnline.ts';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { useTask } from '#design/screen/useTask.ts';
import { forgetClipFiles } from '#features/formFeedback/clips/clipFiles.ts';
import { formCamera } from '#host/formCamera.ts';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import { devicesTexts } from '#l10n/devices.ts';
import { formatDate } from '#l10n/format.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { now } from '#models/kernel/dateTime.ts';
import { useVisit } from '#navigation/pageLife.ts';
import { useMemberId } from '#store/member.ts';
import css from './LumeroSettingsScreen.module.css';
import { SettingsList } from './SettingsList.tsx';

async function deleteVideos(userId: string): Promise<boolean> {
  const isDeleted = isSuccess(
    await apiPost(endpoints.userMediaDeletionRequest, { params: { userId } }),
  );
  if (isDeleted) {
    void formCamera.onDeleteMediaRequested();
    await forgetClipFiles();
  }
  return isDeleted;
}

const confirmDeletion = () =>
  showAppModal({
    title: settingsTexts.deleteAllVideosDialogTitle,
    message: settingsTexts.deleteAllVideosDialogText,
    buttons: [
      { label: settingsTexts.yesDelete, action: () => true },
      { label: commonTexts.cancel },
    ],
  });

/** Lets the member have all videos deleted that the trainer's camera has taken. */
export function LumeroSettingsScreen() {
  const userId = useMemberId();
  const visit = useVisit();
  const [isDeleted, setDeleted] = useState(false);
  const [, askToDelete] = useTask(async () => {
    const time = formatDate(now(), 'MMM d, yyyy, hh:mma');
    if (!(await confirmDeletion())) return;
    const outcome = await runWithProgressWhenOnline(() => deleteVideos(userId));
    if (visit.aborted || outcome === undefined) return;
    setDeleted(outcome);
    showAppSnackBar(
      outcome
        ? `${devicesTexts.yourDeletionRequestWasCompleted}\n${time}`
        : settingsTexts.failedToDeleteVideos,
    );
  });
  return (
    <SettingsList
      title={browseTexts.wexalLumero}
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
        <h2 className={css.heading}>{browseTexts.wexalLumero}</h2>
        <p>{settingsTexts.wexalLumeroDescription}</p>
      </div>
    </SettingsList>
  );
}
