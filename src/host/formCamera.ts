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

/** Pixels; the phone chooses where there is none. */
export interface PictureSize {
  readonly imageWidth: number | null;
  readonly imageHeight: number | null;
}

/** In place of the phone's id: the picture of a browser's own camera, which finds nobody in it. */
export const BROWSER_PREVIEW = -1;

/** Fails if the phone can't do it. */
const order = async (method: string, args?: object): Promise<void> => {
  await channel.call(method, args);
};

/** Whether the phone has done it. */
const attempt = (method: string, args?: object): Promise<boolean> =>
  channel.call(method, args).then(
    (answer) => answer !== unavailable,
    () => false,
  );

/**
 * The phone's own camera work: it films the member, finds their pose in each picture, and sends its
 * recordings to the cloud. A browser only shows what its camera sees.
 */
export const formCamera = {
  onWorkoutStart: (workout: WorkoutToFilm) => order('onWorkoutStart', workout),
  onSetBegin: (set: SetToFilm) => order('onSetBegin', { ...set, collectUserPoseDataLogs: true }),
  onSetEnd: (set: FilmedSet) => order('onSetEnd', set),
  onStartRecording: () => order('onStartRecording'),
  onPauseRecording: () => order('onPauseRecording'),
  onResumeRecording: () => order('onResumeRecording'),
  onStopRecording: () => order('onStopRecording'),
  onWorkoutStop: () => attempt('onWorkoutStop'),
  saveTimeLapseRecording: (workoutName: string) => order('saveTimeLapseRecording', { workoutName }),

  onCameraScreenStart: (size: PictureSize) => attempt('onCameraScreenStart', size),
  onCameraScreenPause: () => attempt('onCameraScreenPause'),
  onCameraScreenResume: () => attempt('onCameraScreenResume', { useWiderCameraAngle: false }),
  onCameraScreenStop: () => attempt('onCameraScreenStop'),

  /** The id of the moving picture, if there is one: `openPreview` opens it. */
  async startInternalPreview(): Promise<number | undefined> {
    const id = await channel.call<number | null>('startInternalPreview').catch(() => null);
    return id === unavailable ? BROWSER_PREVIEW : (id ?? undefined);
  },
  stopInternalPreview: () => order('stopInternalPreview'),
  /** An encoded picture. */
  async takePhoto(): Promise<Uint8Array<ArrayBuffer> | undefined> {
    const photo = await channel.call('takePhoto').catch(() => null);
    return photo instanceof Uint8Array ? new Uint8Array(photo) : undefined;
  },

  /** The phone drops its own copies of the member's videos. Those on the server are gone either way. */
  onDeleteMediaRequested: () => order('onDeleteMediaRequested').catch(() => {}),
} as const;

/** What the camera sees. A page can't draw the phone's textures: the shell hands it a stream of them. */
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

export const followPoses = eventsOf('com.wexal.mobile/form_camera/pose_detection', (event) =>
  Pose.read(event),
);
export const followPreviewInfo = eventsOf('com.wexal.mobile/form_camera/preview_info', (event) =>
  CameraPreviewInfo.read(JSON.parse(String(event))),
);
export const followRecordingStatus = eventsOf(
  'com.wexal.mobile/video_recording_status',
  readRecordingStatus,
);
export const followTimeLapses = eventsOf('com.wexal.mobile/save_workout_time_lapse', (event) =>
  SaveWorkoutTimeLapseRequest.read(JSON.parse(String(event))),
);
