import type { PictureSize } from '#host/formCamera.ts';
import { eventChannel } from './eventSource.ts';
import type { MockChannel } from './mockHost.ts';
import { newPicture, paint, photoOf } from './picture.ts';
import type { StanceName } from './poses.ts';
import { poseOf, previewInfoOf } from './poses.ts';

const PICTURE_MS = 100;
const STANCE_MS = 4_000;
/**
 * Delay in milliseconds before the member turns to the side, so that they can hear that the photo
 * was taken.
 */
const TURN_MS = 1_000;

/** Positions of the member at the start of the simulation, before they stand correctly. */
const story: readonly StanceName[] = ['nobody', 'tooClose', 'turned'];

/**
 * Simulates the form camera with a member in front of it. By default, they correct their position
 * step by step, and turn to the side after the first photo.
 *
 *     const camera = mockFormCamera(['tooClose']);
 *     vi.stubGlobal('wexalHost', createMockHost([...camera.channels]));
 *     camera.show('side');
 */
export function mockFormCamera(stances?: readonly StanceName[]) {
  const poses = eventChannel('com.wexal.mobile/form_camera/pose_detection');
  const previewInfo = eventChannel('com.wexal.mobile/form_camera/preview_info');
  const recordingStatus = eventChannel('com.wexal.mobile/video_recording_status');
  const timeLapses = eventChannel('com.wexal.mobile/save_workout_time_lapse');
  const picture = newPicture();
  let [stance = 'nobody', ...next] = stances ?? story;
  let workout: { workoutName: string; isTimelapseRecordingEnabled: boolean } | undefined;
  let timer: ReturnType<typeof setInterval> | undefined;
  let moves: ReturnType<typeof setInterval> | undefined;

  const look = () => {
    paint(picture, stance);
    poses.emit(poseOf(stance));
    previewInfo.emit(JSON.stringify(previewInfoOf(stance)));
  };
  const show = (shown: StanceName) => {
    next = [];
    stance = shown;
    look();
  };
  const stop = () => {
    clearInterval(timer);
    clearInterval(moves);
  };
  const resume = () => {
    stop();
    timer = setInterval(look, PICTURE_MS);
    moves = setInterval(() => ([stance = stance, ...next] = next), STANCE_MS);
  };
  const done = () => null;

  const camera: MockChannel = {
    name: 'com.wexal.mobile/form_camera',
    methods: {
      onCameraScreenStart: ({ imageWidth }: PictureSize) => {
        // Photos, which have a size, start with the front view. The trainer needs the side view.
        if (!stances)
          [stance, ...next] = [...story, imageWidth === null ? 'side' : 'front'] as const;
      },
      onCameraScreenResume: resume,
      onCameraScreenPause: stop,
      onCameraScreenStop: stop,
      startInternalPreview: () => 1,
      stopInternalPreview: done,
      takePhoto: async () => {
        const photo = await photoOf(picture);
        if (stance === 'front') setTimeout(() => show('side'), TURN_MS);
        return photo;
      },
      onWorkoutStart: (started: typeof workout) => void (workout = started),
      onSetBegin: ({ skipVideoRecording }: { skipVideoRecording: boolean }) => {
        if (!skipVideoRecording) recordingStatus.emit('inProgress');
      },
      onSetEnd: () => recordingStatus.emit('completed'),
      onStartRecording: () => recordingStatus.emit('inProgress'),
      onPauseRecording: done,
      onResumeRecording: done,
      onStopRecording: () => recordingStatus.emit('completed'),
      onWorkoutStop: () => {
        if (workout?.isTimelapseRecordingEnabled)
          timeLapses.emit(
            JSON.stringify({ workoutName: workout.workoutName, filePath: '/timelapse.mp4' }),
          );
        workout = undefined;
      },
      saveTimeLapseRecording: done,
      onDeleteMediaRequested: done,
    },
  };
  const textures: MockChannel = {
    name: 'com.wexal.mobile/textures',
    methods: { open: () => picture.captureStream() },
  };
  return {
    channels: [camera, textures, poses, previewInfo, recordingStatus, timeLapses],
    show,
    /** Sends the status of the recording. */
    reportRecording: recordingStatus.emit,
  };
}
