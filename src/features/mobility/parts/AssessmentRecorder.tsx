/*
 * Shows the live camera picture with one button, which first starts a recording and then finishes
 * it, and hands the finished video to the parent as a Blob. The running recorder is kept in state,
 * and its presence decides which button is shown. Stopping it is asynchronous, so a spinner
 * replaces the picture until the video has arrived or stopping has failed.
 */
import { useState } from 'react';
import { TapShield } from '#design/buttons/TapShield.tsx';
import { CameraNotReadyPlaceholder } from '#design/camera/CameraNotReadyPlaceholder.tsx';
import { CameraPicture } from '#design/camera/CameraPicture.tsx';
import { useOnChange } from '#design/hooks/useEffectWhen.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { useWhileVisible } from '#design/hooks/useWhileVisible.ts';
import { requestPermission } from '#design/layer/requestPermission.ts';
import { PageSpinner } from '#design/screen/AsyncContent.tsx';
import type { Camera } from '#host/camera.ts';
import { openCamera } from '#host/camera.ts';
import { recordVideo } from '#host/recordVideo.ts';
import { commonTexts } from '#l10n/common.ts';
import { mobilityTexts } from '#l10n/mobility.ts';
import { AssessmentActionButton } from './AssessmentActionButton.tsx';
import css from './AssessmentRecorder.module.css';

async function openFrontCamera(signal: AbortSignal): Promise<Camera> {
  if (!(await requestPermission('camera', signal)))
    throw new Error('No permission to use the camera');
  const camera = await openCamera();
  // A camera that doesn't report where it faces is accepted; only one that says it faces back is
  // refused.
  if (camera.facing !== 'back') return camera;
  // Close it here, because after the throw no caller has a reference with which to do so.
  camera.close();
  throw new Error('There is no front camera');
}

interface AssessmentRecorderProps {
  readonly onRecorded: (recording: Blob) => void;
}

/** Records the member with the front camera. */
export function AssessmentRecorder({ onRecorded }: AssessmentRecorderProps) {
  const camera = useWhileVisible(openFrontCamera);
  const [recording, setRecording] = useState<ReturnType<typeof recordVideo>>();
  useOnChange(camera, () => setRecording(undefined)); // the recording has ended with its camera
  const [saving, finish] = useTask(async (context, current: ReturnType<typeof recordVideo>) => {
    // A failed stop becomes undefined, so it ends in the alert below instead of rejecting the
    // task.
    const video = await current.stop().catch(() => undefined);
    setRecording(undefined);
    if (video) onRecorded(video);
    else await context.showAlert(commonTexts.error, mobilityTexts.anotherTry);
  });

  // Null is handled apart from undefined: null shows the placeholder, while undefined still shows
  // the spinner below.
  if (camera === null) return <CameraNotReadyPlaceholder />;
  // Checking the recording too brings the picture back while the alert is open, when the task is
  // still busy but the recording is already cleared.
  if (!camera || (saving.busy && recording)) return <PageSpinner />;
  return (
    <div className={css.room}>
      <CameraPicture
        stream={camera.stream}
        data-testid="record_movement_camera"
        className={css.video}
      />
      <div className={css.actions}>
        {recording ? (
          <AssessmentActionButton
            label={mobilityTexts.done}
            tone="good"
            onTap={() => void finish(recording)}
          />
        ) : (
          <AssessmentActionButton
            label={mobilityTexts.doIt}
            tone="good"
            onTap={() => setRecording(recordVideo(camera.stream))}
          />
        )}
      </div>
      <TapShield key={String(recording !== undefined)} />
    </div>
  );
}
