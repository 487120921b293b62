/*
 * Asks whether to keep the time lapse of a workout and, after a yes, has the form camera save it
 * under the workout's name. A failed save ends in a snack bar, a successful one in a survey event.
 */
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { recordPositiveEngagement } from '#features/surveys/recordPositiveEngagement.ts';
import { formCamera } from '#host/formCamera.ts';
import { commonTexts } from '#l10n/common.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import { playerTexts } from '#l10n/player.ts';
import type { SaveWorkoutTimeLapseRequest } from '#models/devices/trainerLink.ts';

/**
 * Resolves to true for yes and false for cancel.
 */
const wantsTimeLapse = (signal: AbortSignal) =>
  showAppModal(
    {
      title: formFeedbackTexts.saveWorkoutTimeLapseDialogTitle,
      buttons: [
        { label: playerTexts.yes, action: () => true },
        { label: commonTexts.cancel, action: () => false },
      ],
      barrierDismissible: false,
    },
    signal,
  );

/** Offers to save the time lapse that the phone has recorded during a workout. */
export async function offerTimeLapse(
  { workoutName }: SaveWorkoutTimeLapseRequest,
  signal: AbortSignal,
): Promise<void> {
  // The signal is read after the answer, so a yes has no effect once the caller has aborted.
  if (!(await wantsTimeLapse(signal)) || signal.aborted) return;
  try {
    await formCamera.saveTimeLapseRecording(workoutName);
  } catch {
    // Returning here keeps a failed save from counting as a positive engagement.
    return showAppSnackBar(formFeedbackTexts.videoSavedFailed);
  }
  // Not awaited, so the caller doesn't wait for the survey.
  void recordPositiveEngagement('finishedLumeroWorkout');
}
