import { Pose } from '#models/devices/pose.ts';
import { CameraPreviewInfo, SaveWorkoutTimeLapseRequest } from '#models/devices/trainerLink.ts';
import type { Camera } from './camera.ts';
import { openCamera } from './camera.ts';
import { eventsOf, hostChannel, unavailable } from './channel.ts';

const channel = hostChannel('com.wexal.mobile/form_camera');

interface WorkoutToFilm {
  readonly workoutName: string;
  readonly isTimelapseRecordingEnabled: boolean;
}

interface SetToFilm {
  readonly activityId: string;
  readonly movementId: string;
  readonly setId: string | null;
  readonly userId: string;
  readonly poseEstimationEncoding: string | null;
  readonly skipVideoRecording: boolean;
}

interface FilmedSet {
  readonly endSetInfoJson: string | null;
  readonly uploadEndpointUrl: string;
  readonly uploadUserId: string;
  readonly skipUploadData: boolean;
  readonly deviceId: string;
}

/** Image size in pixels. The phone chooses values that are null. */
export interface PictureSize {
  readonly imageWidth: number | null;
  readonly imageHeight: number | null;
}

/** The preview id for a browser's own camera, which doesn't detect poses. */
export const BROWSER_PREVIEW = -1;

/** Calls a method of the phone, and throws if it fails. */
const callPhone = async (method: string, args?: object): Promise<void> => {
  await channel.call(method, args);
};

/** Calls a method of the phone, and returns true if it succeeded. */
const tryCallPhone = (method: string, args?: object): Promise<boolean> =>
  channel.call(method, args).then(
    (result) => result !== unavailable,
    () => false,
  );

/**
 * The phone's form camera. It films the member, detects their pose in each frame, and uploads the
 * recordings. Browsers only show the camera's video.
 */
export const formCamera = {
  onWorkoutStart: (workout: WorkoutToFilm) => callPhone('onWorkoutStart', workout),
  onSetBegin: (set: SetToFilm) =>
    callPhone('onSetBegin', { ...set, collectUserPoseDataLogs: true }),
  onSetEnd: (set: FilmedSet) => callPhone('onSetEnd', set),
  onStartRecording: () => callPhone('onStartRecording'),
  onPauseRecording: () => callPhone('onPauseRecording'),
  onResumeRecording: () => callPhone('onResumeRecording'),
  onStopRecording: () => callPhone('onStopRecording'),
  onWorkoutStop: () => tryCallPhone('onWorkoutStop'),
  saveTimeLapseRecording: (workoutName: string) =>
    callPhone('saveTimeLapseRecording', { workoutName }),

  onCameraScreenStart: (size: PictureSize) => tryCallPhone('onCameraScreenStart', size),
  onCameraScreenPause: () => tryCallPhone('onCameraScreenPause'),
  onCameraScreenResume: () => tryCallPhone('onCameraScreenResume', { useWiderCameraAngle: false }),
  onCameraScreenStop: () => tryCallPhone('onCameraScreenStop'),

  /** Starts the preview, and returns its id for `openPreview`. Undefined if it can't start. */
  async startInternalPreview(): Promise<number | undefined> {
    const id = await channel.call<number | null>('startInternalPreview').catch(() => null);
    return id === unavailable ? BROWSER_PREVIEW : (id ?? undefined);
  },
  stopInternalPreview: () => callPhone('stopInternalPreview'),
  /** Returns a photo as an encoded image. Undefined if the phone can't take one. */
  async takePhoto(): Promise<Uint8Array<ArrayBuffer> | undefined> {
    const photo = await channel.call('takePhoto').catch(() => null);
    return photo instanceof Uint8Array ? new Uint8Array(photo) : undefined;
  },

  /**
   * Deletes the phone's copies of the member's videos. Errors are ignored, because the server
   * deletes its videos in any case.
   */
  onDeleteMediaRequested: () => callPhone('onDeleteMediaRequested').catch(() => {}),
} as const;

/**
 * Opens the video of the preview. A web page can't show native textures, so the native shell
 * converts them to a stream.
 */
export async function openPreview(texture: number): Promise<Pick<Camera, 'stream' | 'close'>> {
  const textures = hostChannel('com.wexal.mobile/textures');
  const stream = await textures.call<MediaStream>('open', { texture });
  if (stream === unavailable) return openCamera();
  const close = () => {
    for (const track of stream.getTracks()) track.stop();
  };
  return { stream, close };
}

export type VideoRecordingStatus = 'idle' | 'inProgress' | 'failed' | 'completed';

function readRecordingStatus(event: unknown): VideoRecordingStatus {
  const name = String(event).toLowerCase();
  const statuses = ['inProgress', 'failed', 'completed'] as const;
  return statuses.find((status) => status.toLowerCase() === name) ?? 'idle';
}

export const subscribeToPoses = eventsOf('com.wexal.mobile/form_camera/pose_detection', (event) =>
  Pose.read(event),
);
export const subscribeToPreviewInfo = eventsOf(
  'com.wexal.mobile/form_camera/preview_info',
  (event) => CameraPreviewInfo.read(JSON.parse(String(event))),
);
export const subscribeToRecordingStatus = eventsOf(
  'com.wexal.mobile/video_recording_status',
  readRecordingStatus,
);
export const subscribeToTimeLapses = eventsOf('com.wexal.mobile/save_workout_time_lapse', (event) =>
  SaveWorkoutTimeLapseRequest.read(JSON.parse(String(event))),
);
