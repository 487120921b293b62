import type {
  BeginSetInfo,
  P2PHudStateMessage,
  StartWorkoutInfo,
} from '#models/devices/trainerLink.ts';

/**
 * The camera screen, as the trainer drives it. Its commands come one after another, each once its
 * forerunner is done; one that throws is logged, and the screen goes on. `followTrainer` hands them on.
 */
export interface FilmingCamera {
  /** `connected` starts the preview; `connecting` shows that the lost link is being mended. */
  linkChanged(status: 'connecting' | 'connected'): Promise<void>;

  /** A further workout may begin: starts the preview unless it runs. The picture's way to the trainer is not its matter. */
  prepare(): Promise<void>;
  /** Whether the member's angle to the camera counts, too, when their position is judged. */
  trackAngle(isTracked: boolean): void;

  startWorkout(workout: StartWorkoutInfo): Promise<void>;
  /** The workout is over, the link stays: says "Great workout!" in place of the picture. */
  stopWorkout(): Promise<void>;

  /** A set has begun or ended, whether it is filmed or not. */
  showSet(isRunning: boolean): void;
  /** Films a set. A time-lapse that isn't saved yet is forgotten. */
  beginSet(set: BeginSetInfo, poseEstimationEncoding: string | undefined): Promise<void>;
  /** What the trainer says of the set goes on to the native camera as it is. */
  endSet(endSetInfoJson: string | undefined): Promise<void>;
  showHudState(state: P2PHudStateMessage): void;

  startRecording(): Promise<void>;
  pauseRecording(): Promise<void>;
  resumeRecording(): Promise<void>;
  stopRecording(): Promise<void>;

  /**
   * Leaves the screen, which stops filming: the trainer has `ended` the visit, or the link is `lost`,
   * which the link screen then tells (`computerVision` with `showConnectionError`).
   */
  leave(why: 'ended' | 'lost'): void;
}
