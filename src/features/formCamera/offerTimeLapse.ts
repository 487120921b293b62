import { showAppModal } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { recordPositiveEngagement } from '#features/surveys/recordPositiveEngagement.ts';
import { formCamera } from '#host/formCamera.ts';
import { commonTexts } from '#l10n/common.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import { playerTexts } from '#l10n/player.ts';
import type { SaveWorkoutTimeLapseRequest } from '#models/devices/trainerLink.ts';

const wantsTimeLapse = (until: AbortSignal) =>
  showAppModal(
    {
      title: formFeedbackTexts.saveWorkoutTimeLapseDialogTitle,
      buttons: [
        { label: playerTexts.yes, action: () => true },
        { label: commonTexts.cancel, action: () => false },
      ],
      barrierDismissible: false,
    },
    until,
  );

/** Offers to save the time lapse that the phone has recorded during a workout. */
export async function offerTimeLapse(
  { workoutName }: SaveWorkoutTimeLapseRequest,
  until: AbortSignal,
): Promise<void> {
  if (!(await wantsTimeLapse(until)) || until.aborted) return;
  try {
    await formCamera.saveTimeLapseRecording(workoutName);
  } catch {
    return showAppSnackBar(formFeedbackTexts.videoSavedFailed);
  }
  void recordPositiveEngagement('finishedLumeroWorkout');
}
