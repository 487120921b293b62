/*
 * Keeps the state of one filming session and moves it between the phone, the trainer and the page.
 * Commands from the trainer and reports from the phone end in change(), which replaces the state
 * and shows it. Starting and stopping the preview goes through a queue, because the preview and a
 * recording can't both have the camera and the reports may come quickly. The session subscribes
 * once the camera has started, and the abort of its signal undoes everything.
 */
import { serviceUrl } from '#api/hosts.ts';
import { loadHomeData } from '#features/home/homeData.ts';
import type { FilmingCamera } from '#features/trainerLink/filmingCamera.ts';
import { handleTrainerCommands } from '#features/trainerLink/handleTrainerCommands.ts';
import { trainerLink } from '#features/trainerLink/linkState.ts';
import { closePeerLink, sendToTrainer } from '#features/trainerLink/trainerLink.ts';
import type { VideoRecordingStatus } from '#host/formCamera.ts';
import {
  formCamera,
  subscribeToPreviewInfo,
  subscribeToRecordingStatus,
  subscribeToTimeLapses,
} from '#host/formCamera.ts';
import { stayUndisturbed } from '#host/livePage.ts';
import type {
  CameraPreviewInfo,
  P2PHudStateMessage,
  SaveWorkoutTimeLapseRequest,
} from '#models/devices/trainerLink.ts';
import { selectFromStore } from '#store/appStore.ts';
import { isFeatureFlagOn } from '#store/featureFlags.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { offerTimeLapse } from './offerTimeLapse.ts';
import type { CameraSetupError, SetupTracking } from './setupTracking.ts';
import { cameraStateMessage, setupErrorOf, tracked } from './setupTracking.ts';
import { startCameraSession } from './startCameraSession.ts';

/**
 * The trainer gets the current state again at this interval, even if it hasn't changed.
 */
const RESEND_MS = 5_000;

/** The state that the camera page shows. */
export interface Filming {
  readonly link: 'idle' | 'connecting' | 'connected';
  readonly recording: VideoRecordingStatus;
  /**
   * Set while the preview runs. Undefined tells startPreview() that it may start one.
   */
  readonly texture?: number | undefined;
  readonly info?: CameraPreviewInfo | undefined;
  readonly setupError: CameraSetupError;
  readonly isSetRunning: boolean;
  readonly isWorkoutOver: boolean;
  readonly hud?: P2PHudStateMessage | undefined;
}

export const initialFilming: Filming = {
  link: 'idle',
  recording: 'idle',
  setupError: 'none',
  isSetRunning: false,
  isWorkoutOver: false,
};

/** Clears the values of the last set. */
const noSet = { isSetRunning: false, hud: undefined };

interface FilmingOptions {
  /** Stops the camera, closes the link, and cancels everything that is pending. */
  readonly signal: AbortSignal;
  /**
   * Gets a complete new object with each change, and isn't called after the signal is aborted.
   */
  readonly show: (filming: Filming) => void;
  /** Closes the page. `lost` means that the link to the trainer has failed. */
  readonly leave: (why: 'ended' | 'lost') => void;
}

/**
 * While this is on, the preview stays open during recordings so that the pictures can still be
 * watched.
 */
const isWatched = () => isFeatureFlagOn('mobile_pose_detection_debug_overlay');
const memberId = () => selectFromStore(selectSignedInMemberId) ?? '';

/**
 * Films the member for the trainer, which controls the camera and is informed about the member's
 * position.
 */
export async function runFilmingSession({ signal, show, leave }: FilmingOptions): Promise<void> {
  stayUndisturbed(signal);
  let filming = initialFilming;
  // Builds up from picture to picture, and starts afresh when the preview is stopped.
  let tracking: SetupTracking;
  let isAngleTracked = false;
  let timeLapseQuestion = new AbortController();

  // The state still changes after an abort, but the page no longer hears of it.
  function change(changes: Partial<Filming>): void {
    filming = { ...filming, ...changes };
    if (!signal.aborted) show(filming);
  }
  function sendCameraState(): void {
    if (filming.link !== 'connected') return;
    const body = cameraStateMessage(tracking, filming.setupError);
    void sendToTrainer('/wexal-vision/camera/state', { body });
  }
  // A function and not a value, because the answer can change while a step waits for the phone.
  const canPreview = () =>
    !signal.aborted &&
    filming.link === 'connected' &&
    filming.recording !== 'inProgress' &&
    !filming.isWorkoutOver;

  // The end of the queue. A failed step is ignored by its successor, which runs anyway, while the
  // caller of the failed step still gets the error.
  let lastStep: Promise<void> = Promise.resolve();
  /** Runs one step after the other, because the phone needs some time for each. */
  const runInOrder = (step: () => Promise<void>) =>
    (lastStep = lastStep.catch(() => {}).then(step));

  const startPreview = () =>
    runInOrder(async () => {
      // Checked when the step's turn comes, not when it was queued. By then a recording may run or
      // an earlier step may have opened the preview.
      if (!canPreview() || filming.texture !== undefined) return;
      const texture = await formCamera.startInternalPreview();
      // A recording may have begun while the preview was starting. Then its texture isn't shown,
      // and the preview is closed again.
      if (canPreview()) change({ texture });
      else await formCamera.stopInternalPreview();
    });
  /** Stops the preview during a recording, which needs the camera. */
  const stopPreview = () =>
    runInOrder(async () => {
      if (isWatched()) return;
      await formCamera.stopInternalPreview();
      // Pictures from before the recording must not influence the judgement afterwards.
      tracking = undefined;
      change({ texture: undefined, setupError: 'none' });
    });

  function judge(info: CameraPreviewInfo): void {
    tracking = tracked(tracking, info);
    const isRecording = filming.recording === 'inProgress';
    const setupError = isRecording ? 'none' : setupErrorOf(tracking, isAngleTracked);
    // Must be compared before change() overwrites the old error. This way the trainer is told at
    // once about a new error, but not about each picture.
    const isNew = setupError !== filming.setupError;
    change({ info, setupError });
    if (isNew) sendCameraState();
  }
  function recordingChanged(recording: VideoRecordingStatus): void {
    // The status must be stored first, because canPreview() reads it. Each status other than
    // inProgress tries to start the preview, which does nothing if it is already open.
    change({ recording });
    void (recording === 'inProgress' ? stopPreview() : startPreview());
  }

  function timeLapseMade(timeLapse: SaveWorkoutTimeLapseRequest): void {
    // Closes the question about the previous time lapse, so that one is open at a time.
    timeLapseQuestion.abort();
    timeLapseQuestion = new AbortController();
    void offerTimeLapse(timeLapse, timeLapseQuestion.signal);
  }

  const camera: FilmingCamera = {
    async linkChanged(link) {
      change({ link });
      await startPreview();
    },
    async prepare() {
      // Has to come first, because no preview starts while the workout counts as over.
      change({ isWorkoutOver: false });
      await startPreview();
    },
    trackAngle: (isTracked) => {
      isAngleTracked = isTracked;
    },
    startWorkout: ({ workoutName }) =>
      formCamera.onWorkoutStart({
        workoutName,
        isTimelapseRecordingEnabled: isFeatureFlagOn('mobile_timelapse_recording'),
      }),
    async stopWorkout() {
      // Marks the end before the preview is stopped, so that a start still waiting in the queue
      // does nothing.
      change({ ...noSet, isWorkoutOver: true });
      await stopPreview();
      await formCamera.onWorkoutStop();
    },
    // Starting a set keeps the values on display, and ending it clears them. They are therefore
    // gone before the next set begins.
    showSet: (isSetRunning) => change(isSetRunning ? { isSetRunning } : noSet),
    async beginSet(set, poseEstimationEncoding) {
      const { skipVideoRecording = false } = set;
      await formCamera.onSetBegin({
        activityId: set.workoutActivityId,
        movementId: set.movementId,
        setId: set.setId ?? null,
        userId: memberId(),
        poseEstimationEncoding: poseEstimationEncoding ?? null,
        skipVideoRecording,
      });
      // A set without a video leaves the camera free, so the preview can go on.
      if (!skipVideoRecording) await stopPreview();
      // A new set takes priority over a question about the last workout that is still unanswered.
      timeLapseQuestion.abort();
    },
    endSet: (endSetInfoJson) =>
      formCamera.onSetEnd({
        endSetInfoJson: endSetInfoJson ?? null,
        uploadEndpointUrl: serviceUrl('wexal'),
        uploadUserId: memberId(),
        skipUploadData: isFeatureFlagOn('mobile_wexal_vision_skip_upload_data'),
        deviceId: trainerLink.read().lastTrainer?.deviceId ?? '',
      }),
    showHudState: (hud) => change({ hud }),
    startRecording: formCamera.onStartRecording,
    pauseRecording: formCamera.onPauseRecording,
    resumeRecording: formCamera.onResumeRecording,
    stopRecording: formCamera.onStopRecording,
    leave(why) {
      const isExpected = why === 'lost' && filming.isWorkoutOver; // after the workout, the link isn't needed any more
      if (!signal.aborted && !isExpected) leave(why);
    },
  };

  const timer = setInterval(sendCameraState, RESEND_MS);
  // Registered before the camera starts, so that leaving during the start also ends the timer and
  // the link.
  signal.addEventListener('abort', () => {
    clearInterval(timer);
    closePeerLink();
  });
  const isWatching = await startCameraSession({ imageWidth: null, imageHeight: null }, signal);
  // Checked first, because a page that is already gone must not be asked to leave.
  if (signal.aborted) return;
  if (!isWatching) return leave('ended');
  // Each entry is the function that ends its subscription. The trainer's commands come last, when
  // the reports from the phone are already followed.
  const followed = [
    subscribeToTimeLapses(timeLapseMade),
    subscribeToRecordingStatus(recordingChanged),
    subscribeToPreviewInfo(judge),
    handleTrainerCommands(camera),
  ];
  // There is no await between the check of the signal above and this line, so an abort can't be
  // missed in between.
  signal.addEventListener('abort', () => {
    for (const stop of followed) stop();
    timeLapseQuestion.abort();
    // Called on each departure, whether or not the trainer has ended the workout before.
    void formCamera.onWorkoutStop();
    if (filming.isWorkoutOver) void loadHomeData(); // loads the workout, which the trainer has saved on the server
  });
}
